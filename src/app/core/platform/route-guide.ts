import { inject, Injectable } from '@angular/core';
import { Notices } from '../notices/notices';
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
  private readonly notices = inject(Notices);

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
      await this.outside.openApp(`geo:${position}?q=${position}`);
      return;
    }
    let chosen: string | undefined;
    const choices = apps.map(({ name, url }) => ({ text: name, handler: () => void (chosen = url) }));
    await this.notices.openAlert('Navegar com:', undefined, [...choices, { text: 'Cancelar', role: 'cancel' }]);
    if (chosen) {
      await this.outside.openApp(chosen);
    }
  }

  private async installed<App extends { url: string }>(apps: App[]): Promise<App[]> {
    const { AppLauncher } = await this.plugins.appLauncher();
    const found = await Promise.all(apps.map(({ url }) => AppLauncher.canOpenUrl({ url })));
    return apps.filter((_, index) => found[index].value);
  }
}
