const IDS = [
  'HOW_TAVIMOR_PAY_ME',
  'WHAT_ARE_ONLINE_FEE_ONLINE',
  'WHAT_HAPPENS_TO_FEES_IN_CHARGEBACK',
  'HOW_WALLET_WORKS_AND_WHY',
  'HOW_MUCH_COST_SEND_SMS',
  'HOW_TO_CONFIGURE_PRINTER',
  'IS_CONTRACT_BINDING',
  'TAVIMOR_OFFERS_DELIVERY_SERVICE',
  'HOW_TO_MANAGE_MORE_STORES_SAME_ACCOUNT',
  'MY_CUSTOMER_NEED_DOWNLOAD_APP',
  'VIDEO_SETUP_STORE',
  'VIDEO_SETUP_MENU',
  'VIDEO_SHARING_MENU',
] as const;
export type HelpQuestionId = (typeof IDS)[number];

/**
 * What the help page answers and shows, in its order. The texts of each stand in the language file as "QUESTIONS." and
 * the id, and the same with "_ANSWER".
 * @example this.navigator.push('Help', { question: { id: HelpQuestionId.HOW_TAVIMOR_PAY_ME } });
 */
export const HelpQuestionId = Object.fromEntries(IDS.map((id) => [id, id])) as { readonly [Id in HelpQuestionId]: Id };
