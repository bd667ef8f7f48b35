import { provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideServiceWorker } from '@angular/service-worker';
import { Capacitor } from '@capacitor/core';
import { PAGE_TABLE } from './app/core/navigation/page-table';
import { provideIonic } from './app/core/platform/ionic';
import { isProduction } from './app/core/settings';
import { PAGES } from './app/shell/pages';
import { RootScreen } from './app/shell/root-screen';

bootstrapApplication(RootScreen, {
  providers: [
    provideZonelessChangeDetection(),
    provideIonic({
      mode: 'md',
      useSetInputAPI: true,
      innerHTMLTemplatesEnabled: true,
      backButtonText: '',
      // a page that opens takes the focus, and gets it back where it was
      focusManagerPriority: ['heading'],
      // the console answers the device's back button itself
      hardwareBackButton: false,
    }),
    provideServiceWorker('update-worker.js', { enabled: isProduction() && !Capacitor.isNativePlatform() }),
    { provide: PAGE_TABLE, useValue: PAGES },
  ],
}).catch((error: unknown) => console.error(error));
