import { DOCUMENT, EnvironmentProviders, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize, IonicConfig } from '@ionic/core/components';

/** With `useSetInputAPI`, what a page is opened with lands in its signal inputs. */
type Config = IonicConfig & { useSetInputAPI: true };

/** How the browsers tell that code could not be fetched. */
const FAILED_IMPORT = /dynamically imported module|importing a module script failed/i;

/**
 * The toolkit fetches its ripples, swipes and focus rings by itself and takes no notice when it can't, as without
 * a connection: everything works without them. The console's own loads tell their failures themselves.
 */
function excuseMissingExtras(): void {
  addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof TypeError && FAILED_IMPORT.test(event.reason.message)) {
      event.preventDefault();
    }
  });
}

/** The screen toolkit. Its own provider would bring the router, which the console does without. */
export function provideIonic(config: Config): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      inject(DOCUMENT).documentElement.classList.add('ion-ce');
      excuseMissingExtras();
      initialize(config);
    }),
    AngularDelegate,
  ]);
}
