/*
 * Lists the banks, filters them by the typed text and closes with the one that was tapped. The
 * list is read on construction; the filtered one is derived from it and the search text, so it
 * follows whichever of them changes. Dismissing closes without a value, which the opener can tell
 * from a choice.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { pageList } from '../../../core/page-list';
import { simplify } from '../../../core/text/plain';
import type { Bank } from '../../../services/payment-account/bank-account-details';
import { BankAccountService } from '../../../services/payment-account/bank-account.service';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { PageHeader } from '../../../shared/page-header/page-header';
import { SearchBar } from '../../../shared/search-bar/search-bar';

/** The bank of an account; hands back the tapped one, or nothing. */
@Component({
  selector: 'page-modal-banks',
  templateUrl: './modal-banks.html',
  styleUrl: '../../modal-countries/modal-countries.css',
  imports: [IonContent, IonIcon, ListFaces, PageHeader, SearchBar],
})
export class ModalBanks extends BasePage<Bank> {
  private readonly bankAccounts = inject(BankAccountService);
  readonly bankSelected = input<Bank>();

  protected readonly banks = pageList(
    () => this.bankAccounts.getBanks(),
    (error) => this.treatError(error, 'ModalBanks'),
  );
  protected readonly searchText = signal('');
  protected readonly banksFiltered = computed(() => {
    // Text of nothing but spaces trims to an empty key, which is part of every name, so the whole
    // list shows. Otherwise the key and the names both go through `simplify` and are compared in
    // the same form.
    const key = this.searchText().trim() && simplify(this.searchText());
    return (this.banks.value() ?? []).filter(({ name = '' }) => simplify(name).includes(key));
  });

  constructor() {
    super();
    addIcons({ checkmark });
    void this.banks.load();
  }

  protected dismiss(): void {
    void this.close();
  }

  protected selectBank(bank: Bank): void {
    void this.close(bank);
  }
}
