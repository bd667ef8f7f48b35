/** A notification as it reached this device. */
export interface PushPayload {
  body: string;
  /** What it is about: "ORDERS", "RESERVATION" and others that ask for nothing here. */
  pushType?: string;
  /** It arrived while the app was in front. */
  isAppInFocus: boolean;
}

/** The service that brings notifications, as this device or browser is registered with it. */
export interface PushService {
  logIn(externalUserId: string): Promise<void>;
  sendAuthority(code: string): void;
  /** Switches notifications on, as far as the user permits them. */
  subscribe(): Promise<void>;
  /** No notification for the last user comes after it. */
  logOut(): Promise<void>;
}

/** What the service keeps about a user for choosing whom to notify. */
export const PUSH_TAGS = ['authority', 'storeId'];
