/** A failure as pages see it. */
export class ApiError extends Error {
  /** Set while a refreshed token allows one more attempt. */
  tryAgain = false;
  /** The answer's body, when there was one. */
  fullError?: unknown;
  /** Which of the records sent was refused: a name or an id. The message may name it as `value`. */
  refused?: unknown;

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

/**
 * Whether the server may have done what it was asked for all the same: its answer got lost, or came from a server in
 * trouble. What must not happen twice can't simply be tried again then.
 */
export const mayHaveActed = (error: unknown): boolean =>
  !(error instanceof ApiError) || error.status === 0 || error.status >= 500;

/** Sends; an answer that was lost counts when the platform holds what was sent. */
export async function sendOrFind(send: () => Promise<unknown>, isStored: () => Promise<boolean>): Promise<void> {
  try {
    await send();
  } catch (error) {
    if (!(mayHaveActed(error) && (await isStored()))) {
      throw error;
    }
  }
}
