import { ApiError } from '../rest/api-error';

/**
 * Whether the server may have done what it was asked for all the same: its answer got lost, or came from a server in
 * trouble. What must not happen twice can't simply be tried again then.
 */
export const mayHaveActed = (error: unknown): boolean =>
  !(error instanceof ApiError) || error.status === 0 || error.status >= 500;

/**
 * Sends; an answer that was lost counts when the platform holds what was sent. Yields the answer, or what was found.
 * @example const order = await sendOrFind(() => this.orders.accept(id), () => this.findAccepted(id));
 */
export async function sendOrFind<Answer>(
  send: () => Promise<Answer>,
  find: () => Promise<Answer | boolean | undefined>,
): Promise<Answer | undefined> {
  try {
    return await send();
  } catch (error) {
    const found = mayHaveActed(error) && (await find().catch(() => undefined));
    if (!found) {
      throw error;
    }
    return found === true ? undefined : found;
  }
}
