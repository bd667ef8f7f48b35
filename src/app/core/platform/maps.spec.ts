/*
 * Tests the maps service against small imitations of the Google library, put on `window` as
 * `google`. `Device` is replaced by an object with `isNative` alone, which decides between a
 * working map and a refusal here. The script address is set before each test and cleared
 * afterwards, together with the stubbed globals.
 */
import { TestBed } from '@angular/core/testing';
import { Environment } from '../settings';
import { Device } from './device';
import { Maps } from './maps';

describe('Maps', () => {
  const useDevice = (isNative: boolean) => {
    TestBed.configureTestingModule({ providers: [{ provide: Device, useValue: { isNative } }] });
    return TestBed.inject(Maps);
  };

  // Vitest would call a function returned from this hook as a clean-up; `void` makes sure that
  // nothing is returned.
  beforeEach(() => void Object.assign(Environment, { mapsScript: 'https://maps.example/js' }));
  afterEach(() => {
    Object.assign(Environment, { mapsScript: '' });
    vi.unstubAllGlobals();
  });

  it('asks the web library, also inside the native shell', async () => {
    const found = [{ geometry: { location: { lat: () => -25, lng: () => -49 } } }];
    class Geocoder {
      geocode({ address }: { address: string }, done: (results: object[], status: string) => void): void {
        done(address === 'Rua A' ? found : [], address === 'Rua A' ? 'OK' : 'ZERO_RESULTS');
      }
    }
    const maps = useDevice(true);
    const position = maps.geocode('Rua A');
    // The library has to be in place before `load` is fired below, just as a real script sets its
    // global before that event.
    vi.stubGlobal('google', { maps: { Geocoder } });
    const script = document.querySelector('script[src="https://maps.example/js?key=sandbox&v=3.40"]');
    script?.dispatchEvent(new Event('load'));
    expect(await position).toEqual({ lat: -25, lng: -49 });
    expect(await maps.geocode('Rua Z')).toBeUndefined();
  });

  it('tells where the centre of a moved map comes to rest', async () => {
    // The imitated map stores its listeners by event name, so that the test can fire them by hand.
    const listeners: Record<string, () => void> = {};
    class Map {
      addListener(event: string, listener: () => void): void {
        listeners[event] = listener;
      }
      /**
       * The coordinates are methods here, as in the Google library, whereas the listener is
       * expected to get plain numbers.
       */
      getCenter = () => ({ lat: () => -23, lng: () => -46 });
    }
    vi.stubGlobal('google', { maps: { Map } });
    const listener = vi.fn();
    await useDevice(true).show(document.createElement('div'), { lat: -25, lng: -49 }, listener);
    listeners['dragstart']();
    listeners['idle']();
    // Two calls are expected in this order: moving from `dragstart`, then at rest from `idle`,
    // both with the map's centre and not the starting position.
    expect(listener.mock.calls).toEqual([true, false].map((isMoving) => [{ lat: -23, lng: -46 }, isMoving]));
  });

  it('fails at once on a development machine', async () => {
    await expect(useDevice(false).geocode('Rua A')).rejects.toThrow();
  });
});
