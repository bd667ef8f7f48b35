import { inject, Injectable } from '@angular/core';
import { Country } from '../../core/model/country';
import { RequestService } from '../../core/rest/request.service';

/** The countries with their dial codes, from the console's own data files. */
@Injectable({ providedIn: 'root' })
export class CountryService {
  private readonly request = inject(RequestService);

  async getCountries(): Promise<Country[]> {
    return (await this.request.getData<Country[]>('./assets/resources/country-codes.json', true)) ?? [];
  }
}
