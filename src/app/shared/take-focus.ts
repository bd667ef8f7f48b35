import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/**
 * On the heading of what takes the place of a form: the keyboard goes on from there, and screen readers read it.
 * @example @if (saved()) { <h1 takeFocus>Cadastro realizado com sucesso!</h1> }
 */
@Directive({ selector: '[takeFocus]', host: { tabindex: '-1', '[style.outline]': "'none'" } })
export class TakeFocus {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.focus({ preventScroll: true }));
  }
}
