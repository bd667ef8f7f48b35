/** The codes that prove an e-mail address, by address. */
export class EmailCodes {
  readonly codes = new Map<string, string>();
}
