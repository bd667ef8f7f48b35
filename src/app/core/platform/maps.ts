import { inject, Injectable } from '@angular/core';
import { Environment } from '../settings';
import { Device } from './device';
import { loadScript } from './load-script';

export interface Position {
  lat: number;
  lng: number;
}

interface GeocoderResult {
  geometry?: { location?: { lat(): number; lng(): number } };
}

/** The part of the maps library that is used. */
export interface MapsLibrary {
  Geocoder: new () => {
    geocode(query: { address: string }, done: (results: GeocoderResult[] | null, status: string) => void): unknown;
  };
}

/** The outside maps service. Its web library also serves the native shell, whose page is a web view. */
@Injectable({ providedIn: 'root' })
export class Maps {
  private readonly device = inject(Device);

  /** Fails where there is no maps service, as on a development machine. */
  async load(): Promise<MapsLibrary> {
    const developing = !this.device.isNative && location.hostname === 'localhost';
    if (developing || !Environment.mapsScript) {
      throw new Error('There is no maps service here.');
    }
    await loadScript(`${Environment.mapsScript}?key=${encodeURIComponent(Environment.googleKey)}&v=3.40`);
    const { google } = window as { google?: { maps?: MapsLibrary } };
    if (!google?.maps) {
      throw new Error('The maps library is missing.');
    }
    return google.maps;
  }

  /** Where an address lies, as far as the service knows. */
  async geocode(address: string): Promise<Position | undefined> {
    const { Geocoder } = await this.load();
    return new Promise((resolve) => {
      new Geocoder().geocode({ address }, (results, status) => {
        const found = status === 'OK' ? results?.[0]?.geometry?.location : undefined;
        resolve(found && { lat: found.lat(), lng: found.lng() });
      });
    });
  }
}
