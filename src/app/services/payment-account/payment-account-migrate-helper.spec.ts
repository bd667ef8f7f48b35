/*
 * Checks when the helper reports a payment account as usable, which alert it shows otherwise and
 * which failures it passes on. Each case describes a situation, from which build makes fake
 * services around one store signal and then the helper. Reloading the user or closing the bank
 * details modal moves that store to its later status. Alerts, their buttons and saved accounts are
 * recorded for the checks.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/angular';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { ApiError } from '../../core/rest/api-error';
import { UserService } from '../../core/session/user.service';
import { BankAccountService } from './bank-account.service';
import { PaymentAccountMigrateHelper } from './payment-account-migrate-helper';

interface Situation {
  status?: string;
  atPlace?: boolean;
  /**
   * An ApiError here is thrown on reading, an object is returned, and leaving it out means that no
   * bank account exists.
   */
  account?: object | ApiError;
  update?: ApiError;
  /** What the reloaded store has; without it the reload fails. */
  statusAfter?: string;
}

/**
 * The last test needs this uncalled until the alert's button has been pressed.
 */
const activated = vi.fn();
/**
 * It has no managingPartner, so the representative is made from the account's own fields.
 */
const DEFAULT = { accountNumber: '2001', cnpj: '11.222.333/0001-81' };

function build({ status, atPlace, account, update, statusAfter }: Situation) {
  const alerts: string[] = [];
  const sent: unknown[] = [];
  const buttons: AlertButton[] = [];
  // A signal, so that reads after a reload or a closed modal see the new status.
  const store = signal<object | undefined>({ id: 101, paymentProviderStatus: status });
  // A successful reload puts a new object here, while a failed one hands back the same, so the two
  // can be told apart by identity.
  let user = {};
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  // The modal resolves at once with the store already at statusAfter, as if the bank details had
  // been filled in.
  TestBed.configureTestingModule({
    providers: [
      provide(Navigator, { openModal: async () => store.set({ id: 101, paymentProviderStatus: statusAfter }) }),
      provide(Notices, {
        // The alert resolves without any button being pressed; a test that wants an answer calls a
        // recorded handler itself.
        openAlert: async (_title: string, message: string, shown: AlertButton[]) => {
          alerts.push(message);
          buttons.push(...shown);
        },
      }),
      provide(UserService, {
        estabSelected: store,
        placeSelected: () => (atPlace ? { id: 11 } : undefined),
        user: () => user,
        loadUser: async () => {
          if (statusAfter) {
            user = {};
            store.set({ id: 101, paymentProviderStatus: statusAfter });
          }
          return user;
        },
      }),
      provide(BankAccountService, {
        getBankAccount: async () => {
          if (account instanceof ApiError) {
            throw account;
          }
          return account;
        },
        updateBankAccount: async (details: { toJson(): object }) => {
          // Thrown before anything is recorded, so sent holds only the saves that were accepted.
          if (update) {
            throw update;
          }
          sent.push(details.toJson());
        },
      }),
    ],
  });
  // The helper is created by hand, outside Angular's own construction, so it needs this context to
  // get the fakes above.
  const helper = TestBed.runInInjectionContext(() => new PaymentAccountMigrateHelper(() => undefined, activated));
  return { helper, alerts, buttons, sent };
}

// Each row gives the situation, the expected answer and, if one is due, the pattern of the alert.
// The place counts as active although its store is blocked. "Approved meanwhile" starts as waiting
// and becomes usable through the reload.
it.each<[string, Situation, boolean, RegExp?]>([
  ['a place', { atPlace: true, status: 'BLOCKED' }, true],
  ['an active account', { status: 'ACTIVE' }, true],
  ['one whose owner is still to be identified', { status: 'WAITING_KYC' }, true],
  ['one awaiting approval', { status: 'WAITING_APPROVAL' }, false, /STATUS_WAITING_APPROVAL$/],
  ['one approved meanwhile', { status: 'WAITING_APPROVAL', statusAfter: 'WAITING_KYC' }, true],
  ['a status never heard of', { status: 'PAUSED' }, false, /STATUS_UNDEFINED$/],
  ['no bank account', {}, false, /Deseja cadastrar agora/],
  ['a bank account that opens the payment account', { account: DEFAULT, statusAfter: 'WAITING_KYC' }, true],
  ['bank data that are refused', { account: DEFAULT, update: new ApiError(422, 'x') }, false, /revise seus dados/],
])('%s', async (_name, situation, expected, alert) => {
  const { helper, alerts } = build(situation);
  expect(await helper.isPaymentAccountActive()).toBe(expected);
  // Without a pattern there must be no alert at all; with one, exactly one.
  expect(alerts).toEqual(alert ? [expect.stringMatching(alert)] : []);
});

// Unlike the refused data with status 422, these failures leave the account's state unknown. The
// helper must therefore reject and not answer false, and no alert may claim anything. The last row
// fails on the reload, as it has no statusAfter.
it.each<[string, Situation]>([
  ['an unreadable bank account', { account: new ApiError(500, 'x') }],
  ['a lost answer', { account: DEFAULT, update: new ApiError(0, 'x') }],
  ['an unreadable store', { account: DEFAULT }],
])('%s says nothing of the account', async (_name, situation) => {
  const { helper, alerts } = build(situation);
  await expect(helper.isPaymentAccountActive()).rejects.toBeInstanceOf(ApiError);
  expect(alerts).toEqual([]);
});

it('saves the bank account as it was', async () => {
  // The hyphen in the number has to vanish on saving, while the split into area code and number
  // stays.
  const phone = { areaCode: '11', phoneNumber: '90000-2001' };
  const partner = { name: 'Alice', document: '111.444.777-35', birthdate: '1980-02-29', phone };
  const { helper, sent } = build({ account: { ...DEFAULT, managingPartner: partner }, statusAfter: 'ACTIVE' });
  await helper.isPaymentAccountActive();
  // The list also proves that there was a single save. Name and phone of the account itself come
  // from the partner.
  expect(sent).toEqual([
    expect.objectContaining({
      cnpj: '11222333000181',
      fullName: 'Alice',
      cellPhone: '11900002001',
      managingPartner: expect.objectContaining({
        document: '11144477735',
        birthdate: '1980-02-29',
        phone: { areaCode: '11', phoneNumber: '900002001' },
      }),
    }),
  ]);
});

it('goes on once the bank details have made the account usable', async () => {
  const { helper, buttons } = build({ statusAfter: 'WAITING_KYC' });
  await helper.isPaymentAccountActive();
  // With no bank account the first call ends at the alert; the callback has to wait for the user's
  // choice.
  expect(activated).not.toHaveBeenCalled();
  // Pressing the button opens the modal, after which the store is WAITING_KYC and thus usable.
  void buttons.find(({ text }) => text === 'Continuar')?.handler?.(undefined);
  // The work started by the handler is not awaited, so the test polls until the callback has run
  // once and fails if it never does.
  await vi.waitUntil(() => activated.mock.calls.length === 1);
});
