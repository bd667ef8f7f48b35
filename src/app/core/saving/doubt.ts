import { ApiError } from '../rest/api-error';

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
