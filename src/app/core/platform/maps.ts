import { inject, Injectable } from '@angular/core';
import { Environment } from '../settings';
import { Device } from './device';
import { loadScript } from './load-script';

export interface Position {
  lat: number;
  lng: number;
}

/** Told when a map is moved, and where its centre comes to rest. */
export type MapListener = (centre: Position, isMoving: boolean) => void;

interface LatLng {
  lat(): number;
  lng(): number;
}

interface GeocoderResult {
  geometry?: { location?: LatLng };
}

interface ShownMap {
  addListener(event: 'dragstart' | 'idle', listener: () => void): unknown;
  getCenter(): LatLng | undefined;
}

/** The part of the maps library that is used. */
export interface MapsLibrary {
  Geocoder: new () => {
    geocode(query: { address: string }, done: (results: GeocoderResult[] | null, status: string) => void): unknown;
  };
  Map: new (element: HTMLElement, options: object) => ShownMap;
}

const toPosition = (place: LatLng): Position => ({ lat: place.lat(), lng: place.lng() });

/** The outside maps service. Its web library also serves the native shell, whose page is a web view. */
@Injectable({ providedIn: 'root' })
export class Maps {
  private readonly device = inject(Device);

  /** There is none on a development machine. */
  private hasService(): boolean {
    const developing = !this.device.isNative && location.hostname === 'localhost';
    return !developing && !!Environment.mapsScript;
  }

  /** Fails where there is no maps service. */
  private async load(): Promise<MapsLibrary> {
    if (!this.hasService()) {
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
        resolve(found && toPosition(found));
      });
    });
  }

  /** Fills an element with a map that can be moved; without a service a drawn one takes its place. */
  async show(element: HTMLElement, center: Position, listener: MapListener): Promise<void> {
    if (!this.hasService()) {
      (await import('./drawn-map')).showDrawnMap(element, center, listener);
      return;
    }
    const { Map } = await this.load();
    const map = new Map(element, { center, zoom: 16, mapTypeControl: false, streetViewControl: false });
    const tell = (isMoving: boolean) => {
      const centre = map.getCenter();
      listener(centre ? toPosition(centre) : center, isMoving);
    };
    map.addListener('dragstart', () => tell(true));
    map.addListener('idle', () => tell(false));
  }
}
