/*
 * Shows a store's company and contact data as two lists of facts, and turns into a form for
 * editing them. The lists and the draft build on the same masked copy of the store, so the form
 * opens with the values that were on display. Saving applies the draft to a freshly read record
 * and has the parent read the store again. The form closes only after that, and stays open when
 * something fails.
 */
import { Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { Attempts } from '../../../../core/attempts';
import { Notices } from '../../../../core/notices/notices';
import type { Establishment } from '../../../../core/session/establishment';
import { UserService } from '../../../../core/session/user.service';
import { CompanyData } from '../../../../services/store/company-data';
import { StoreService } from '../../../../services/store/store.service';
import { tellFaults } from '../../../../shared/fields/fault-text';
import { companyRules, draftCompany } from '../../../../shared/company-form/company-draft';
import { CompanyFields } from '../../../../shared/company-form/company-fields';
import { ManagerFields } from '../../../../shared/company-form/manager-fields';
import { FactList } from '../../../../shared/fact-list/fact-list';
import { CancelButton } from '../../../../shared/page-footer/cancel-button';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { RecordDraft } from '../../../../shared/record-draft';
import { EditButton } from '../edit-button';
import { showEditor } from '../editor';

/** The store's legal and contact data. */
@Component({
  selector: 'company-card',
  templateUrl: './company-card.html',
  styleUrl: './company-card.css',
  imports: [CancelButton, CardSection, CompanyFields, EditButton, FactList, IonButton, ManagerFields],
})
export class CompanyCard {
  private readonly tellFaults = tellFaults();
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly stores = inject(StoreService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly store = input.required<Establishment>();
  /** Reads the store again; never fails. */
  readonly reload = input.required<() => Promise<unknown>>();

  /** As stored, with masks. */
  private readonly shown = computed(() => draftCompany(this.store()));
  /**
   * An empty value shows as a dash, but the trade name is shown as it is. The phone keeps its
   * country code in front of the dash: code 55 without a number gives '+55 -'.
   */
  protected readonly companyFacts = computed(() => {
    const company = this.shown();
    return [
      { label: 'ESTABLISHMENT_REGISTRATION.ESTABLISHMENT_NAME', value: company.establishmentName || '-' },
      { label: 'ESTABLISHMENT_REGISTRATION.TRADE_NAME', value: company.tradeName },
      { label: 'CNPJ', value: company.cnpj || '-' },
      {
        label: 'ESTABLISHMENT_REGISTRATION.ESTABLISHMENT_PHONE',
        value: `+${company.ddiPhone} ${company.establishmentPhone || '-'}`,
      },
    ];
  });
  /**
   * Follows the same pattern for the contact person: CPF and phone fall back to a dash, name and
   * e-mail don't.
   */
  protected readonly contactFacts = computed(() => {
    const company = this.shown();
    return [
      { label: 'ESTABLISHMENT_REGISTRATION.CONTACT_FULLNAME', value: company.contactName },
      { label: 'CPF', value: company.cpf || '-' },
      {
        label: 'ESTABLISHMENT_REGISTRATION.CONTACT_MOBILE_PHONE',
        value: `+${company.ddiContactMobilePhone} ${company.contactMobilePhone || '-'}`,
      },
      { label: 'E-mail', value: company.contactEmail },
    ];
  });
  /**
   * Looks at the store itself, not at the masked copy. Both values must be filled: a CNPJ without
   * an establishment name still counts as incomplete.
   */
  protected readonly isComplete = computed(() => !!(this.store().cnpj && this.store().establishmentName));
  private readonly draft = new RecordDraft(this.shown);
  protected readonly form = form(this.draft.edited, companyRules);
  protected readonly isUpdatingStoreData = signal(false);
  protected readonly formSubmit = signal(false);

  protected startUpdateStoreData(): void {
    this.isUpdatingStoreData.set(true);
    showEditor(this.element);
  }

  /**
   * Clears the submitted mark together with the draft; otherwise the next form would open as one
   * already submitted.
   */
  protected cancelUpdateStoreData(): void {
    this.formSubmit.set(false);
    this.isUpdatingStoreData.set(false);
    this.draft.drop();
  }

  protected async updateStoreData(): Promise<void> {
    // Set before the check, so the form counts as submitted also when it stays open because of
    // faults.
    this.formSubmit.set(true);
    if (!this.form().valid()) {
      this.tellFaults();
      return;
    }
    const save = async () => {
      await this.draft.save(
        async () => new CompanyData(await this.stores.getData(this.store().id as number)),
        (data) => this.stores.updateStoreData(data),
      );
      // The first pair of brackets reads the input signal, the second runs the function it holds.
      // Awaiting it inside the attempt means that the facts are read again before the form gives
      // way to them.
      await this.reload()();
    };
    if (await this.attempts.run(save, 'StoreDetails')) {
      this.isUpdatingStoreData.set(false);
      // Not awaited: closing the form and the toast don't depend on the session's user.
      void this.users.loadUser(true);
      this.notices.showToast('Dados atualizados com sucesso!');
    }
  }
}
