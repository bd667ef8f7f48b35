/*
 * Joins a country picker and a text field into one phone input. The dial code in the country's
 * field drives the rest: the flag on show, the mask, and how a typed or pasted number is cleaned
 * are all derived from it. Choosing a country in the modal writes that code first and then masks
 * the number anew.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { caretDown } from 'ionicons/icons';
import { Country, getDefaultCountry } from '../../../core/model/country';
import { Navigator } from '../../../core/navigation/navigator';
import { CountryService } from '../../../services/country/country.service';
import { getCountryCodeMask, maskWith, unmask } from '../../../core/text/masks';
import { FormField } from '../text-field/form-field';
import { TextField } from '../text-field/text-field';
import { cleanPhone } from './clean-phone';

/**
 * A phone number with its country. `country` holds the dial code's digits ("55"), `field` the number: in Brazil with
 * its mask, which follows the dial code alone, so that a number from abroad is never cut.
 * @example <phone-field label="Celular do cliente" [country]="form.countryPhoneCode" [field]="form.phone" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'phone-field',
  template: `
    <ion-input
      class="country"
      fill="outline"
      labelPlacement="floating"
      readonly
      [label]="countryLabel()"
      aria-haspopup="dialog"
      [disabled]="state().disabled()"
      [value]="shown()"
      (click)="selectCountry()"
      (keydown.enter)="selectCountry()"
      (keydown.space)="$event.preventDefault(); selectCountry()"
    >
      <ion-icon slot="end" name="caret-down" aria-hidden="true" />
    </ion-input>
    <text-field
      type="tel"
      labelAbove
      [label]="label()"
      [hint]="hint()"
      [placeholder]="placeholder()"
      [mask]="mask()"
      [clean]="clean"
      [field]="field()"
      [submitted]="submitted()"
      [invalid]="invalid()"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 124px minmax(0, 1fr);
      align-items: start;
      gap: var(--space-s);
    }
    /* a flag and "+1787" fit */
    .country {
      --padding-start: 10px;
      --padding-end: 8px;
      cursor: pointer;
    }
    .country ::ng-deep [readonly] {
      cursor: pointer;
    }
    /* a long label may reach to the field's corner */
    text-field ::ng-deep .label-text-wrapper {
      max-width: calc((100% - var(--padding-start) - 8px) / 0.75) !important;
    }
    text-field ::ng-deep .input-outline-notch {
      max-width: calc(100% - var(--padding-start) - 8px) !important;
    }
    .country ion-icon[slot] {
      margin-inline-start: var(--space-xs);
      color: var(--text-soft);
    }
  `,
  imports: [IonIcon, IonInput, TextField],
})
export class PhoneField extends FormField<string> {
  private readonly navigator = inject(Navigator);
  private readonly countryService = inject(CountryService);
  readonly country = input.required<() => FieldState<string>>();
  readonly countryLabel = input('DDI *');

  /**
   * Holds the default country at first, so that its flag can show before the list has loaded.
   */
  private readonly countries = signal<readonly Country[]>([getDefaultCountry()]);
  /**
   * An empty country field counts as 55, for the mask and the cleaning as well as for what is
   * shown.
   */
  private readonly dialCode = computed(() => unmask(this.country()().value()) || '55');
  /**
   * The tapped country counts only while its dial code is still the field's. If the form sets
   * another code, the first country in the list with that code takes over. Both codes pass through
   * unmask, so that they compare in the same form.
   */
  private readonly selected = computed(() => {
    const chosen = this.chosen();
    const matches = ({ dial_code }: Country) => unmask(dial_code) === this.dialCode();
    return chosen && matches(chosen) ? chosen : this.countries().find(matches);
  });
  /** Several countries share a dial code: the tapped one stays on show. */
  private readonly chosen = signal<Country | undefined>(undefined);
  /**
   * When no country matches, only the plus sign and the code remain, and trim removes the space
   * left by the missing flag.
   */
  protected readonly shown = computed(() => `${this.selected()?.flag ?? ''} +${this.dialCode()}`.trim());
  protected readonly mask = computed(() => getCountryCodeMask(this.dialCode()));

  /**
   * An arrow function, because the template hands it over as a value and it still needs this
   * component's dial code when called.
   */
  protected readonly clean = (typed: string): string => cleanPhone(typed, this.dialCode());

  constructor() {
    super();
    addIcons({ caretDown });
    // without the list the number keeps its dial code, only the flag is missing
    this.countryService
      .getCountries()
      .then((countries) => this.countries.set(countries))
      .catch(() => undefined);
  }

  protected async selectCountry(): Promise<void> {
    // Click, Enter and space all lead here from handlers on the element itself, so a disabled
    // field is turned away at this point.
    if (this.state().disabled()) {
      return;
    }
    // Closing the modal without a choice yields nothing, and then country and number stay as they
    // are.
    const country = await this.navigator.openModal('ModalCountries', { countrySelected: this.selected() });
    if (country) {
      // With two countries under "+1", the code alone would show the first in the list, so the
      // tapped one is remembered too.
      this.chosen.set(country);
      this.country()().value.set(unmask(country.dial_code));
      // the number takes the form of the new country at once
      const { value } = this.state();
      // The mask is computed from the dial code, so this must follow the write to the country's
      // field; earlier it would apply the old country's mask.
      value.set(maskWith(this.mask(), value()));
    }
  }
}
