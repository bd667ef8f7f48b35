/*
 * Reads the countries once, on construction, and narrows them as the user types. `countries` and
 * `searchText` feed `countriesFiltered`, which follows both, while `selectedCode` is derived from
 * the same list and the opener's input. Tapping a country closes the dialog with it; `dismiss`
 * closes without a value.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { Country, getDefaultCountry } from '../../core/model/country';
import { unmask } from '../../core/text/masks';
import { simplify } from '../../core/text/plain';
import { CountryService } from '../../services/country/country.service';
import { PageHeader } from '../../shared/page-header/page-header';
import { SearchBar } from '../../shared/search-bar/search-bar';

/**
 * The country of a phone number; hands back the tapped one, or nothing.
 * @example await this.navigator.openModal('ModalCountries', { countrySelected: this.country() })
 */
@Component({
  selector: 'page-modal-countries',
  templateUrl: './modal-countries.html',
  styleUrl: './modal-countries.css',
  imports: [IonContent, IonIcon, PageHeader, SearchBar],
})
export class ModalCountries extends BasePage<Country> {
  private readonly service = inject(CountryService);
  readonly countrySelected = input<Pick<Country, 'code'>>();
  private readonly countries = signal<readonly Country[]>([]);
  protected readonly searchText = signal('');
  protected readonly countriesFiltered = computed(() => {
    // A text of spaces alone trims to an empty key, which each string includes, so the whole list
    // shows.
    const key = this.searchText().trim() && simplify(this.searchText());
    // One key serves both searches: it may match part of the simplified name or part of the dial
    // code without its mask.
    return this.countries().filter(({ name, dial_code }) => simplify(name).includes(key) || unmask(dial_code).includes(key));
  });
  protected readonly selectedCode = computed(() => {
    const code = this.countrySelected()?.code;
    // The default country stands in while the list is unread, when no country was given, and when
    // its code isn't in the list.
    return (this.countries().find((country) => country.code === code) ?? getDefaultCountry()).code;
  });

  constructor() {
    super();
    addIcons({ checkmark });
    this.busy
      .read(() => this.service.getCountries(), this.destroyRef)
      .then((countries) => this.countries.set(countries))
      // the list stays empty, and the form keeps its country
      .catch(() => undefined);
  }

  protected dismiss(): void {
    void this.close();
  }

  protected selectCountry(country: Country): void {
    void this.close(country);
  }
}
