import { TestBed } from '@angular/core/testing';
import { Device } from '../app/core/platform/device';
import { NativePlugins } from '../app/core/platform/native-plugins';

/**
 * Runs the console on another platform.
 * @param plugins the plugins' modules, as far as the test needs them
 * @example fakePlatform('android', { app: { App: { getInfo: async () => ({ version: '2.38.0' }) } } });
 */
export function fakePlatform(
  kind: 'android' | 'ios' | 'desktop' | 'mobileBrowser',
  plugins: Partial<Record<keyof NativePlugins, object>> = {},
): void {
  const device: Device = {
    isNative: kind === 'android' || kind === 'ios',
    isAndroid: kind === 'android',
    isIos: kind === 'ios',
    isMobileBrowser: kind === 'mobileBrowser',
    isDesktopBrowser: kind === 'desktop',
  };
  const loads = Object.entries(plugins).map(([name, module]) => [name, name === 'http' ? module : async () => module]);
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: device },
      { provide: NativePlugins, useValue: Object.fromEntries(loads) },
    ],
  });
}
