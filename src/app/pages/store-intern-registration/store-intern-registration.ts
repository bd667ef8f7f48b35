/*
 * Collects company, contact and address data for one more store, creates it and, if wanted, copies
 * a menu into it. A selected place decides the variant: its address is filled in, whereas a branch
 * starts from the signed-in user's contact data and may take over an existing store. register()
 * checks the three forms and the category choice before it builds the store from the drafts.
 * StoreCreation then creates it, and MenuCopy follows once the store has an id.
 */
import { Component, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { apply, disabled, form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { Environment } from '../../core/settings';
import { TranslatePipe } from '../../core/text/texts';
import { tellFaults } from '../../shared/fields/fault-text';
import { addressRules, draftAddress } from '../../shared/address-form/address-draft';
import { AddressForm } from '../../shared/address-form/address-form';
import { companyRules, draftCompany } from '../../shared/company-form/company-draft';
import { CompanyFields } from '../../shared/company-form/company-fields';
import { ManagerFields } from '../../shared/company-form/manager-fields';
import { HintBox } from '../../shared/hint-box/hint-box';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { TakeFocus } from '../../shared/take-focus';
import { TextField } from '../../shared/fields/text-field/text-field';
import { MenuCopy } from './menu-copy';
import { SourceStore } from './source-store/source-store';
import { StoreCreation } from './store-creation';

/** An administrator registers one more store: a branch of the selected one, or a store inside the selected place. */
@Component({
  selector: 'store-intern-registration-page',
  templateUrl: './store-intern-registration.html',
  styleUrl: '../../shared/account-card.css',
  providers: [StoreCreation],
  imports: [
    AddressForm,
    CardSection,
    CompanyFields,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    ManagerFields,
    PageFooter,
    PageHeader,
    PageSheet,
    SourceStore,
    TakeFocus,
    TextField,
    TranslatePipe,
  ],
})
export class StoreInternRegistration extends BasePage implements OnInit {
  private readonly tellFaults = tellFaults();
  /**
   * Provided by this component, so repeated attempts on one page share its memory of what was
   * sent, and a new page starts without it.
   */
  private readonly creation = inject(StoreCreation);
  private readonly menuCopy = inject(MenuCopy);
  /** What is selected decides: a place has no branches, and a store has no stores inside. */
  readonly type = input<StoreRegisterType>();
  /**
   * Read once, so the variant stays the same for as long as the page lives.
   */
  private readonly place = this.userService.placeSelected();
  protected readonly isInPlace = !!this.place;

  private readonly companyDraft = signal(draftCompany(new Establishment()));
  protected readonly company = form(this.companyDraft, (path) => {
    apply(path, companyRules);
    // The signed-in user's own e-mail is locked, but a user without one can type it. The CPF below
    // follows the same rule.
    disabled(path.contactEmail, { when: () => this.isOwnContact && !!this.userService.user()?.email });
    disabled(path.cpf, { when: () => this.isOwnContact && !!this.userService.user()?.cpf });
  });
  /**
   * Applies to stores in a place; for a branch it passes at once. An empty confirmation makes the
   * form invalid without a message, while a differing one also explains itself. The rule reads the
   * company draft, so changing the contact e-mail there checks the confirmation again.
   */
  protected readonly confirmation = form(signal({ email: '' }), (path) => {
    validate(path.email, ({ value }) =>
      !this.isInPlace || value() === this.companyDraft().contactEmail
        ? undefined
        : { kind: 'mismatch', message: value() ? 'O e-mail deve ser o mesmo' : undefined },
    );
  });
  private readonly addressDraft = signal(draftAddress());
  protected readonly address = form(this.addressDraft, addressRules);
  protected readonly formSubmit = signal(false);
  protected readonly registeredSuccess = signal(false);
  /**
   * Undefined while the template does not show the component, which is why its readers use
   * optional calls.
   */
  private readonly source = viewChild(SourceStore);
  private readonly addressForm = viewChild(AddressForm);

  /** Our support staff registers branches for others. */
  private get isOwnContact(): boolean {
    const { supportEmailPrefix } = Environment;
    // An empty prefix is contained in every address, so without the first check everybody would
    // count as support staff.
    return !this.isInPlace && !(supportEmailPrefix && this.userService.user()?.email.includes(supportEmailPrefix));
  }

  constructor() {
    super();
    addIcons({ checkmarkCircleOutline });
  }

  ngOnInit(): void {
    if (this.place) {
      // Picks the address parts alone, so other data of the place does not get into the draft.
      const { street, number, neighborhood, state, city, zipCode } = this.place;
      this.fillAddress({ street, number, neighborhood, state, city, zipCode });
    } else {
      // An empty store still brings in the user's contact data.
      this.buildStoreFrom(new Establishment());
    }
  }

  /** All that was typed gives way to the store's data; the contact is the signed-in user. */
  protected buildStoreFrom(store: Establishment): void {
    // From the model store come its names, CNPJ and phone; its contact person is left behind.
    const { tradeName, establishmentName, cnpj, ddiPhone, establishmentPhone } = store;
    const user = this.userService.user();
    const branch = new Establishment({
      ...{ tradeName, establishmentName, cnpj, ddiPhone, establishmentPhone },
      contactName: user?.userCompleteName,
      contactEmail: user?.email,
      cpf: user?.cpf,
      ddiContactMobilePhone: user?.ddiPhone,
      contactMobilePhone: user?.phone,
    });
    // Stands after the spread so that false wins over the value from draftCompany.
    this.companyDraft.set({ ...draftCompany(branch), cnpjGiven: false });
    // The landmark is the one part of the address that is deliberately not taken over.
    this.fillAddress({ ...store, landmark: undefined });
  }

  /** State and city can't be changed, but for those that are missing. */
  private fillAddress(address: Parameters<typeof draftAddress>[0]): void {
    // Both have to be present: an address with a state but no city gives found as false.
    this.addressDraft.set({ ...draftAddress(address), found: !!(address?.state && address.city) });
  }

  protected async register(): Promise<void> {
    // Waits for the address form before the validity is read, as the address may still change
    // until then.
    await this.busy.read(async () => this.addressForm()?.settled(), this.destroyRef);
    // Set ahead of the check, so the forms know of the attempt even when it ends there.
    this.formSubmit.set(true);
    if (![this.company, this.confirmation, this.address].every((part) => part().valid())) {
      this.tellFaults();
      return;
    }
    const categories = this.source()?.toCopy() ?? [];
    // undefined means no copy and goes on, an empty list stops with a hint, and a list such as 3
    // and 8 is copied.
    if (this.source()?.toCopy()?.length === 0) {
      this.showToast('Selecione pelo menos uma categoria do cardápio que deseja copiar.');
      return;
    }
    const create = async (say: (text: string) => void) => {
      const id = await this.creation.create(this.buildStore(), this.isInPlace);
      // Set before the menu is copied, because the store exists from here on whatever becomes of
      // the copy.
      this.registeredSuccess.set(true);
      // The id can be missing even after a successful creation, and copying needs it.
      if (id && categories.length > 0) {
        await this.menuCopy.copy(categories, id, say);
      }
    };
    try {
      await this.busy.run(create, { text: 'Criando sua nova loja...' });
    } catch (error) {
      // An error from the creation ends up here with the drafts untouched, so the user can press
      // again.
      this.treatError(error, 'StoreInternRegistration');
    }
  }

  private buildStore(): Establishment {
    const owner = this.place
      ? { placeId: this.place.id }
      : { storeReference: this.userService.estabSelected()?.id, userRegistration: this.userService.user()?.userId };
    // The owner comes last and so wins over equally named draft fields. It is either the place, or
    // the selected store together with the user.
    return new Establishment({ ...this.companyDraft(), ...this.addressDraft(), ...owner });
  }
}
