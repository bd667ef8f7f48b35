/*
 * Gathers the overlay controllers and the side menu's elements in one module, so that a single
 * dynamic import fetches them together.
 */
import { defineCustomElement as defineSideMenu } from '@ionic/core/components/ion-menu.js';
import { defineCustomElement as defineSplitPane } from '@ionic/core/components/ion-split-pane.js';

export { AlertController } from '@ionic/angular/alert-controller';
export { ModalController } from '@ionic/angular/modal-controller';
export { PopoverController } from '@ionic/angular/popover-controller';

export function defineMenu(): void {
  defineSideMenu();
  // the toolkit forgets what an element was told before its code came
  const pane = document.querySelector('ion-split-pane');
  // Has to be read before the element is defined; without a pane it is null, which `Object.assign`
  // skips.
  const told = pane && { when: pane.when, disabled: pane.disabled };
  defineSplitPane();
  Object.assign(pane ?? {}, told);
}
