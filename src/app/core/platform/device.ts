import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** What the console runs on. */
@Injectable({ providedIn: 'root' })
export class Device {
  /** Inside the native shell of a phone or tablet. */
  readonly isNative: boolean = Capacitor.isNativePlatform();
  readonly isAndroid: boolean = Capacitor.getPlatform() === 'android';
  readonly isIos: boolean = Capacitor.getPlatform() === 'ios';
  /** A browser on a phone or tablet. iPads call themselves Macs, but a Mac has no touch screen. */
  readonly isMobileBrowser: boolean =
    !this.isNative &&
    (/Android|iPhone|iPad|iPod|Mobile/i.test(navigator.userAgent) ||
      (navigator.userAgent.includes('Macintosh') && navigator.maxTouchPoints > 1));
  readonly isDesktopBrowser: boolean = !this.isNative && !this.isMobileBrowser;
}
