export type ParamEntity = 'STORE' | 'PLACE';

export type ParamKey =
  | 'MINIMUM_DELIVERY_PRICE'
  | 'MANAGER_BY_PLACE'
  | 'ALLOW_ORDER_RESERVATION'
  | 'ALLOW_ONLY_ORDER_RESERVATION'
  /** A command: restarts the waiting queue's numbering. */
  | 'RESET_QUEUE_NUMBER'
  | 'WHATSAPP_NOTIFICATION_AUTO'
  | 'SMS_NOTIFICATION'
  | 'WHATSAPP_NOTIFICATION_MANUAL'
  | 'META_PIXEL';

/** A setting that the server keeps for a store or place. */
export interface Param {
  id?: number;
  referenceId: number;
  type: ParamEntity;
  key: ParamKey;
  /** Received as text, also booleans. */
  value: string | number | boolean | undefined;
}
