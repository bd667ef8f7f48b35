/*
 * Edits the settings for automatic withdrawals and saves them for the selected store. A draft
 * copied from the config input backs the form; its interval decides which days can be picked, and
 * choosing another one clears the day. Saving checks the draft, merges it over the given settings,
 * sends the result and closes with it, while dismiss hands back nothing.
 */
import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { form, required, validate } from '@angular/forms/signals';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { BasePage } from '../../../../core/base-page';
import { PopoverOption } from '../../../../core/model/popover-option';
import { type DialogLook, requires } from '../../../../core/navigation/page-contracts';
import { html } from '../../../../core/text/markup';
import { formatMoney } from '../../../../core/text/plain';
import { PaymentAccountService } from '../../../../services/payment-account/payment-account.service';
import { PaymentAccountFee, TransferInterval, WithdrawalConfig } from '../../../../services/payment-account/withdrawal-config';
import { CardDialog } from '../../../../shared/card-dialog/card-dialog';
import { ChoiceField } from '../../../../shared/fields/choice-field/choice-field';
import { HintBox } from '../../../../shared/hint-box/hint-box';

/**
 * countTo(3) gives [1, 2, 3]. It starts at 1 because a day of 0 means that none is chosen.
 */
const countTo = (last: number): number[] => Array.from({ length: last }, (_, index) => index + 1);
/**
 * Daily withdrawals have no day to choose, and save takes the empty list as the sign for that.
 * Weekly offers 1 to 5 with names looked up by key, monthly 1 to 31.
 */
const DAYS: Readonly<Record<TransferInterval, readonly PopoverOption<number>[]>> = {
  DAILY: [],
  WEEKLY: countTo(5).map((day) => new PopoverOption(day, `PAYMENT_ACCOUNT.DAYOFWEEK.${day}`)),
  MONTHLY: countTo(31).map((day) => new PopoverOption(day, String(day))),
};

/** Whether and when the balance goes to the bank by itself. */
@Component({
  selector: 'modal-config-withdrawal',
  templateUrl: './modal-config-withdrawal.html',
  styles: `
    p {
      margin: calc(-1 * var(--space-s)) 0 0;
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
  imports: [CardDialog, ChoiceField, HintBox, IonToggle],
})
export class ModalConfigWithdrawal extends BasePage<{ config: WithdrawalConfig }> {
  static readonly dialog: DialogLook = { size: 'fitted' };
  /** Settings that weren't read can't be changed. */
  static readonly accepts = requires('config');
  private readonly accounts = inject(PaymentAccountService);
  readonly config = input<WithdrawalConfig>();

  protected readonly fee = html`Cada saque possui uma taxa de <b>${formatMoney(PaymentAccountFee.WITHDRAW_FEE)}</b>.`;
  protected readonly intervals = [
    new PopoverOption<TransferInterval | null>('DAILY', 'Diário'),
    new PopoverOption<TransferInterval | null>('WEEKLY', 'Semanal'),
    new PopoverOption<TransferInterval | null>('MONTHLY', 'Mensal'),
  ];
  /**
   * A writable copy, so edits leave the input untouched; it is built afresh when config changes.
   */
  private readonly draft = linkedSignal(() => {
    const { autoWithdrawal = false, transferInterval = null, transferDay } = new WithdrawalConfig(this.config());
    return { autoWithdrawal, transferInterval, transferDay };
  });
  protected readonly form = form(this.draft, ({ transferInterval, transferDay }) => {
    required(transferInterval, { message: 'GENERAL.MANDATORY_FIELD' });
    validate(transferDay, ({ value }) => (value() ? undefined : { kind: 'required', message: 'GENERAL.MANDATORY_FIELD' }));
  });
  protected readonly formSubmit = signal(false);
  private readonly interval = computed(() => this.draft().transferInterval);
  /**
   * While no interval is chosen this falls back to DAILY and so to an empty list.
   */
  protected readonly days = computed(() => DAYS[this.interval() ?? 'DAILY']);

  constructor() {
    super();
    // undefined means that the effect hasn't run yet, unlike null, which means no interval. The
    // first run therefore just remembers the interval and keeps the saved day. Going from WEEKLY
    // with day 3 to MONTHLY later sets the day to 0, so the 3 isn't carried over as a day of the
    // month.
    let known: TransferInterval | null | undefined;
    effect(() => {
      const interval = this.interval();
      if (known !== undefined && interval !== known) {
        this.form.transferDay().value.set(0);
      }
      known = interval;
    });
  }

  protected switchAuto(autoWithdrawal: boolean): void {
    // Switching off also drops interval and day; switching on keeps the rest of the draft.
    this.draft.update((draft) =>
      autoWithdrawal ? { ...draft, autoWithdrawal } : { autoWithdrawal, transferInterval: null, transferDay: 0 },
    );
  }

  protected dismiss(): void {
    void this.close();
  }

  protected async save(): Promise<void> {
    const { autoWithdrawal, transferInterval, transferDay } = this.draft();
    this.formSubmit.set(true);
    // Both checks apply only while the switch is on, so turning withdrawals off needs neither
    // interval nor day.
    if (autoWithdrawal && !transferInterval) {
      this.showToast('Selecione um intervalo.');
    } else if (autoWithdrawal && this.days().length > 0 && !transferDay) {
      this.showToast('Selecione um dia.');
    } else {
      const entityId = this.userService.estabSelected()?.id;
      // Later entries win: the draft replaces the given values, and entity and entityId replace
      // both.
      const config = new WithdrawalConfig({ ...this.config(), ...this.draft(), entity: 'STORE', entityId });
      if (await this.attempt(() => this.accounts.updateWithdrawalConfig(config), 'ModalConfigWithdrawal')) {
        this.showToast('Configurações salvas com sucesso!');
        // Reached only after a successful save; otherwise the dialog stays open with the draft
        // kept.
        await this.close({ config });
      }
    }
  }
}
