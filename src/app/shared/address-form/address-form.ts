import { booleanAttribute, Component, DestroyRef, inject, input, signal } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Attempts } from '../../core/attempts';
import { PopoverOption } from '../../core/model/popover-option';
import { Notices } from '../../core/notices/notices';
import { ZIP_CODE_MASK } from '../../core/text/masks';
import { getStates } from '../../core/text/states';
import { TranslatePipe } from '../../core/text/texts';
import { StoreService, ZipCodeAddress } from '../../services/store/store.service';
import { ChoiceField } from '../fields/choice-field/choice-field';
import { FieldGrid } from '../page-sheet/field-grid';
import { TextField } from '../fields/text-field/text-field';
import type { AddressDraft } from './address-draft';

/**
 * The fields of an address. A complete postal code fills in what it tells; its answer is dropped when another code
 * stands in the field by then.
 * @example
 * protected readonly edited = linkedSignal(() => draftAddress(this.store()));
 * protected readonly form = form(this.edited, addressRules);
 *
 * <address-form withLandmark [address]="form" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'address-form',
  templateUrl: './address-form.html',
  imports: [ChoiceField, FieldGrid, IonCheckbox, IonSpinner, TextField, TranslatePipe],
})
export class AddressForm {
  private readonly stores = inject(StoreService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  readonly address = input.required<FieldTree<AddressDraft>>();
  /** From the first attempt to save on, errors show. */
  readonly submitted = input(false);
  readonly withLandmark = input(false, { transform: booleanAttribute });
  /** Says nothing of codes that aren't found, nor of failed look-ups: the fields can be filled in all the same. */
  readonly quiet = input(false, { transform: booleanAttribute });
  /** Offers "Sem número". */
  readonly withNoNumber = input(false, { transform: booleanAttribute });

  protected readonly zipCodeMask = { mask: ZIP_CODE_MASK };
  protected readonly states = getStates().map(({ key, value }) => new PopoverOption(key, value));
  protected readonly isLoading = signal(false);
  private lastCode?: string;
  private lookups = 0;
  private lookup = Promise.resolve();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.lookups++);
  }

  /** Ends with the running look-up: what is sent before may hold the old code's street. */
  settled(): Promise<void> {
    return this.lookup;
  }

  protected changeCode(): void {
    const code = this.address().zipCode().value();
    if (code !== this.lastCode) {
      this.lastCode = code;
      this.lookups++;
      this.isLoading.set(false);
      if (code.length === ZIP_CODE_MASK.length) {
        this.lookup = this.getZipCode(code, this.lookups);
      }
    }
  }

  private async getZipCode(code: string, lookup: number): Promise<void> {
    // the address may have been read anew meanwhile
    const isCurrent = () => lookup === this.lookups && code === this.address().zipCode().value();
    this.isLoading.set(true);
    try {
      const found = await this.stores.getZipCode(code);
      if (isCurrent()) {
        this.fill(found);
      }
    } catch (error) {
      if (isCurrent()) {
        this.lastCode = undefined;
        this.change({ found: false });
        if (!this.quiet()) {
          this.attempts.treatError(error, 'AddressForm');
        }
      }
    } finally {
      if (lookup === this.lookups) {
        this.isLoading.set(false);
      }
    }
  }

  private fill(found: ZipCodeAddress | undefined): void {
    const { street = '', state = '', city = '', neighborhood = '' } = found ?? {};
    this.change({ street, state, city, neighborhood, found: !!found });
    if (!found && !this.quiet()) {
      void this.notices.showOKAlert('', 'Verifique se o CEP está correto');
    }
  }

  protected changeAddressNumber(noNumber: boolean): void {
    this.change({ noNumber, number: noNumber ? '0' : '' });
  }

  private change(changes: Partial<AddressDraft>): void {
    this.address()().value.update((address) => ({ ...address, ...changes }));
  }
}
