import { inject, Injectable } from '@angular/core';
import { Maps, Position } from '../../core/platform/maps';

/** Finds addresses on the map. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly maps = inject(Maps);

  /** Fails when the address can't be found; it may hold markup. */
  async getGeocoderInfo(address: string | undefined): Promise<Position> {
    const text = (address ?? '').replace(/<[^>]*>/g, '').trim();
    const position = text ? await this.maps.geocode(text) : undefined;
    if (!position) {
      throw new Error('The address was not found.');
    }
    return position;
  }
}
