import { afterNextRender, Injector } from '@angular/core';

/**
 * The keyboard goes on in a field that is about to appear: the first one in what `find` yields once it is there.
 * @example focusField(this.injector, () => this.host.querySelector('.row:last-child'));
 */
export function focusField(injector: Injector, find: () => Element | null | undefined): void {
  const focus = async () => (await find()?.querySelector('ion-input')?.getInputElement())?.focus();
  afterNextRender(() => void focus(), { injector });
}
