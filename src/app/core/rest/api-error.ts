import { lastPress } from '../platform/last-press';

/** A failure as pages see it. */
export class ApiError extends Error {
  /** Set while a refreshed token allows one more attempt. */
  tryAgain = false;
  /** The answer's body, when there was one. */
  fullError?: unknown;
  /** Which of the records sent was refused: a name or an id. The message may name it as `value`. */
  refused?: unknown;
  /** When somebody last pressed anything before the failed call began. */
  pressedAt = lastPress();

  /**
   * @param status HTTP status, 0 without an answer, or a code of `AppSettings.ERRORS`
   * @param message key of the language file, or a ready text
   */
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
    this.name = 'ApiError';
  }
}
