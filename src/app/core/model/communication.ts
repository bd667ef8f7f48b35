/** How customers are told about their order, reservation or place in the queue. */
export type CommunicationChannel = 'SMS' | 'WHATSAPP_AUTO' | 'WHATSAPP_MANUAL' | 'EMAIL' | 'PUSH';

/** The prepaid balance did not cover a text message. */
export type CommunicationErrorCode = 'WALLET_INSUFFICIENT_BALANCE';

export interface CommunicationStatus {
  code?: CommunicationErrorCode;
  success?: boolean;
}

/** The outcome of a customer message that failed for lack of balance, while text messages are switched on. */
export function checkCommunicationStatus(
  answer: { comunicationResponse?: CommunicationStatus } | undefined,
  channels: readonly CommunicationChannel[] | undefined,
): CommunicationStatus | undefined {
  const outcome = answer?.comunicationResponse;
  const lacksBalance = outcome?.success !== true && outcome?.code === 'WALLET_INSUFFICIENT_BALANCE';
  return lacksBalance && channels?.includes('SMS') ? outcome : undefined;
}
