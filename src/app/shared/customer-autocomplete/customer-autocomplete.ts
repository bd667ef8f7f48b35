import { Component, DestroyRef, ElementRef, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkDone } from 'ionicons/icons';
import { latest } from '../../core/latest';
import { Notices } from '../../core/notices/notices';
import { Device } from '../../core/platform/device';
import { UserService } from '../../core/session/user.service';
import { Customer } from '../../services/customer/customer';
import { CustomerFilter } from '../../services/customer/customer-filter';
import { CustomerService } from '../../services/customer/customer.service';
import { RunningBar } from '../running-bar/running-bar';
import { SearchBar } from '../search-bar/search-bar';

/**
 * Finds a customer of the store by part of the name, phone or e-mail, in a list that opens below the field. Where the
 * device leaves the list open, a tap elsewhere closes it: the host calls `hideList`.
 * @example <customer-autocomplete #search (selectCustomer)="fill($event)" />
 */
@Component({
  selector: 'customer-autocomplete',
  template: `
    <search-bar
      placeholder="Pesquise por nome, telefone ou e-mail"
      [text]="searchCustomerText()"
      (textChange)="search($event)"
      (focusin)="focus()"
      (focusout)="blur($event)"
    />
    @if (found.state().face === 'loading' && isSearch()) {
      <running-bar />
    }
    @if (showList() && found.value(); as customers) {
      <ul>
        @for (customer of customers; track customer) {
          <li>
            <button type="button" (click)="choose(customer, $event)">
              <span>
                <strong>{{ customer.name }}</strong>
                <span>{{ customer.email }}</span>
                <span>{{ customer.phoneFormatted }}</span>
              </span>
              @if (customer.type === 'USER') {
                <ion-icon name="checkmark-done" class="green" role="img" aria-label="Usa o aplicativo" />
              }
            </button>
          </li>
        } @empty {
          @if (isSearch()) {
            <li class="none" role="status">Nenhum cliente encontrado</li>
          }
        }
      </ul>
    }
  `,
  styleUrl: './customer-autocomplete.css',
  imports: [IonIcon, RunningBar, SearchBar],
})
export class CustomerAutocomplete {
  private readonly customers = inject(CustomerService);
  private readonly users = inject(UserService);
  private readonly notices = inject(Notices);
  private readonly device = inject(Device);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly inputFocus = output();
  readonly selectCustomer = output<Customer>();
  /** Shortly after an answer shows, so that the host can bring it into view. */
  readonly didLoadCustomers = output();

  readonly showList = signal(false);
  readonly isInputFocus = signal(false);
  protected readonly searchCustomerText = signal('');
  protected readonly isSearch = () => this.searchCustomerText().trim().length > 2;
  protected readonly found = latest(
    (search: string) =>
      this.customers.searchAutocompleteCustomers(this.users.estabSelected()?.id as number, new CustomerFilter({ search })),
    () => this.notices.showToast('Ops! Ocorreu um erro ao buscar clientes', 4000),
  );
  /** iPhones and iPads put their keyboard away to show more of the list, also in a browser. */
  private readonly staysOpen = this.device.isIos || (this.device.isMobileBrowser && !/Android/.test(navigator.userAgent));
  private hiding?: ReturnType<typeof setTimeout>;
  private telling?: ReturnType<typeof setTimeout>;

  constructor() {
    addIcons({ checkmarkDone });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.hiding);
      clearTimeout(this.telling);
    });
  }

  hideList(): void {
    this.showList.set(false);
  }

  protected async search(text: string): Promise<void> {
    this.searchCustomerText.set(text);
    if (!this.isSearch()) {
      this.found.set([]);
    } else if (await this.found.load(text.trim())) {
      this.showList.set(true);
      this.telling = setTimeout(() => this.didLoadCustomers.emit(), 300);
    }
  }

  protected focus(): void {
    clearTimeout(this.hiding);
    this.isInputFocus.set(true);
    this.showList.set(true);
    this.inputFocus.emit();
  }

  /** The keyboard may go on into the list. */
  protected blur({ relatedTarget }: FocusEvent): void {
    this.isInputFocus.set(false);
    if (!this.staysOpen && !this.host.nativeElement.contains(relatedTarget as Node | null)) {
      this.hiding = setTimeout(() => this.hideList(), 500);
    }
  }

  protected choose(customer: Customer, { detail }: MouseEvent): void {
    if (detail === 0) {
      // the list goes, and the keyboard goes on from the field
      this.host.nativeElement.querySelector('input')?.focus();
    }
    this.selectCustomer.emit(customer);
    this.found.set([]);
    this.searchCustomerText.set('');
  }
}
