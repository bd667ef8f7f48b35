import { inject } from '@angular/core';
import { UserService } from '../../../core/session/user.service';
import { BankAccountDetails } from '../../../services/payment-account/bank-account-details';
import { BankAccountService } from '../../../services/payment-account/bank-account.service';

/** What the platform adds by itself tells no difference. */
const OWN_FIELDS = new Set(['id', 'userId', 'storeId', 'placeId', 'lat', 'lon']);

const summarize = (account: BankAccountDetails): string =>
  JSON.stringify(account.toJson(), (key, value: unknown) =>
    OWN_FIELDS.has(key) || value === '' || value === null ? undefined : value,
  );

/**
 * Saves the bank account of the selected store or place: once, though an answer gets lost, and never over what somebody
 * else saved meanwhile. Made in a field or constructor.
 */
export class AccountSaver {
  private readonly bankAccounts = inject(BankAccountService);
  private readonly users = inject(UserService);
  /** Each may have arrived, though no answer came. */
  private readonly sent = new Set<string>();

  get mayBeSaved(): boolean {
    return this.sent.size > 0;
  }

  read(): ReturnType<BankAccountService['getBankAccount']> {
    return this.bankAccounts.getBankAccount();
  }

  /**
   * Yields false, with nothing saved, when the stored account is neither the one that was opened nor one sent from here.
   * @param opened the account as it was read
   */
  async save(account: BankAccountDetails, opened: BankAccountDetails): Promise<boolean> {
    const found = await this.read();
    const stored = found && new BankAccountDetails(found);
    const isKnown = stored ? this.sent.has(summarize(stored)) || summarize(stored) === summarize(opened) : !opened.id;
    if (!isKnown) {
      return false;
    }
    const { storeId, placeId } = stored ?? {};
    const owner =
      storeId || placeId
        ? { storeId, placeId }
        : { storeId: this.users.estabSelected()?.id, placeId: this.users.placeSelected()?.id };
    const sent = new BankAccountDetails({ ...account, ...owner, id: stored?.id });
    this.sent.add(summarize(sent));
    await (sent.id ? this.bankAccounts.updateBankAccount(sent) : this.bankAccounts.saveBankAccount(sent));
    return true;
  }
}
