/*
 * Lays out the fields of a bank account draft and supplies their masks, options and hint. It holds
 * no values of its own: the field tree comes from the parent, and what is typed goes straight into
 * the draft behind it. Rules and locks come with that tree as well, so this component neither
 * validates nor saves.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { PopoverOption } from '../../../core/model/popover-option';
import { html } from '../../../core/text/markup';
import { CNPJ_MASK, CPF_MASK } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import type { AccountType, Bank, CompanyType } from '../../../services/payment-account/bank-account-details';
import { ChoiceField } from '../../../shared/fields/choice-field/choice-field';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { MoneyField } from '../../../shared/fields/money-field/money-field';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { TextField } from '../../../shared/fields/text-field/text-field';
import type { AccountDraft } from './account-draft';
import { BankField } from './bank-field';

/** Whose account it is, and where. */
@Component({
  selector: 'account-form',
  templateUrl: './account-form.html',
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    /* its long label has to fit half a phone */
    @media (max-width: 600px) {
      .optional ::ng-deep ion-input {
        --padding-end: 4px;
        font-size: var(--font-s);
      }
    }
  `,
  imports: [BankField, CardSection, ChoiceField, FieldGrid, HintBox, MoneyField, TextField, TranslatePipe],
})
export class AccountForm {
  /**
   * Required, so reading it before the parent has bound it throws.
   */
  readonly account = input.required<FieldTree<AccountDraft>>();
  /** From the first attempt to save on, errors show. */
  readonly submitted = input(false);
  /**
   * Kept apart from the draft's bank, which changes with each choice. Undefined for an account
   * that has no bank yet.
   */
  readonly storedBank = input<Bank>();

  protected readonly cpfMask = { mask: CPF_MASK };
  protected readonly cnpjMask = { mask: CNPJ_MASK };
  /**
   * Tagged with `html` because a plain string would have its `<b>` escaped where texts are
   * rendered as markup.
   */
  protected readonly ownerHint = html`Por questões de <b>segurança</b>, os dados do Titular da Conta não poderão ser alterados.
    Caso precise mudar, entre em contato com a Tavimor. Sujeito a análise.`;
  /**
   * The type includes '' because the draft's field is empty until something is chosen, though ''
   * is not offered as an option. The labels are the same keys that the page builds for its list of
   * facts.
   */
  protected readonly companyTypes: PopoverOption<CompanyType | ''>[] = [
    new PopoverOption<CompanyType>('COMPANY', 'ACCOUNT.OWNER_TYPE_COMPANY'),
    new PopoverOption<CompanyType>('INDIVIDUAL', 'ACCOUNT.OWNER_TYPE_INDIVIDUAL'),
  ];
  protected readonly accountTypes: PopoverOption<AccountType | ''>[] = [
    new PopoverOption<AccountType>('CHECKING_ACCOUNT', 'ACCOUNT.ACCOUNT_TYPE_CHECKING_ACCOUNT'),
    new PopoverOption<AccountType>('SAVINGS_ACCOUNT', 'ACCOUNT.ACCOUNT_TYPE_SAVINGS_ACCOUNT'),
  ];
}
