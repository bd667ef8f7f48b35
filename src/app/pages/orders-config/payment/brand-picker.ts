/*
 * Lets one take, drop and add brands for a single payment method. The method it was given stays
 * untouched: each action emits a changed copy made by the functions in brands.ts, and the picker
 * shows it once the parent passes it back in. Its own state is just the name being typed and
 * whether the input is shown.
 */
import { afterNextRender, Component, ElementRef, inject, Injector, input, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, close } from 'ionicons/icons';
import { Notices } from '../../../core/notices/notices';
import type { AcceptedPaymentMethod } from '../../../services/store/payment-methods';
import { focusField } from '../../../shared/focus-field';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { addBrand, findBrandFault, selectBrand } from './brands';

/** The card and ticket brands that the store takes for one payment method, also some of its own. */
@Component({
  selector: 'brand-picker',
  templateUrl: './brand-picker.html',
  styleUrl: './brand-picker.css',
  imports: [IonButton, IonIcon, TextField],
})
export class BrandPicker {
  private readonly notices = inject(Notices);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  readonly method = input.required<AcceptedPaymentMethod>();
  readonly changed = output<AcceptedPaymentMethod>();

  protected readonly showInputNewBrand = signal(false);
  protected readonly newBrand = signal('');
  protected readonly form = form(this.newBrand);

  constructor() {
    addIcons({ add, close });
  }

  protected selectBrand(name: string): void {
    this.changed.emit(selectBrand(this.method(), name));
  }

  protected showInput(): void {
    this.showInputNewBrand.set(true);
    // Setting the signal renders nothing by itself yet, so the focus is left to a helper that gets
    // the injector and looks up the host later.
    focusField(this.injector, () => this.host);
  }

  protected addNewBrand(): void {
    // A faulty name emits nothing and stays in the field, where it can be corrected.
    const fault = findBrandFault(this.method(), this.newBrand());
    if (fault) {
      this.notices.showToast(fault);
    } else {
      this.changed.emit(addBrand(this.method(), this.newBrand()));
      this.removeInputBrand();
    }
  }

  protected removeInputBrand(): void {
    this.newBrand.set('');
    this.showInputNewBrand.set(false);
    // Looks for the element to focus after the rendering that the two signals above bring about;
    // if there is none, nothing happens.
    afterNextRender(() => this.host.querySelector<HTMLElement>('.other')?.focus(), { injector: this.injector });
  }
}
