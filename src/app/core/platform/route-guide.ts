/*
 * Turns coordinates into an address that a map or navigation app understands, and lets `Outside`
 * open it. Browsers get a web page at once. In the native shell the app launcher first tells which
 * candidates can be opened, and an action sheet then lets the user pick one.
 */
import { inject, Injectable } from '@angular/core';
import { ActionSheets } from '../notices/action-sheets';
import { Environment } from '../settings';
import { Device } from './device';
import { NativePlugins } from './native-plugins';
import { Outside } from './outside';

/** Leads the way to a position on the map. */
@Injectable({ providedIn: 'root' })
export class RouteGuide {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private readonly outside = inject(Outside);
  private readonly sheets = inject(ActionSheets);

  /** Browsers show the position; the native shell offers the device's navigation apps, anew each time. */
  async guideTo(lat: number, lon: number): Promise<void> {
    const position = `${lat},${lon}`;
    if (!this.device.isNative) {
      await this.outside.openBrowser(`${Environment.mapsWeb}/maps/search/?api=1&query=${position}`);
      return;
    }
    const apps = await this.installed([
      {
        name: 'Google Maps',
        url: this.device.isAndroid ? `google.navigation:q=${position}` : `comgooglemaps://?daddr=${position}`,
      },
      { name: 'Waze', url: `waze://?ll=${position}&navigate=yes` },
      ...(this.device.isIos ? [{ name: 'Mapas', url: `maps://?daddr=${position}` }] : []),
    ]);
    if (apps.length === 0) {
      // With no known app there is nothing to choose from, so a general `geo:` address goes out;
      // `openApp` throws if nothing takes it.
      await this.outside.openApp(`geo:${position}?q=${position}`);
      return;
    }
    // A tap only notes the address, which is opened once the sheet's promise completes. Without a
    // choice it stays undefined and nothing opens.
    let chosen: string | undefined;
    await this.sheets.open(
      'Navegar com:',
      apps.map(({ name, url }) => ({ text: name, run: () => (chosen = url) })),
    );
    if (chosen) {
      await this.outside.openApp(chosen);
    }
  }

  private async installed<App extends { url: string }>(apps: App[]): Promise<App[]> {
    const { AppLauncher } = await this.plugins.appLauncher();
    // `Promise.all` keeps the order of `apps`, so the indexes below match; one failed query fails
    // them all.
    const found = await Promise.all(apps.map(({ url }) => AppLauncher.canOpenUrl({ url })));
    return apps.filter((_, index) => found[index].value);
  }
}
