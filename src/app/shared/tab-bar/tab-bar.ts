import { afterRenderEffect, Component, ElementRef, inject, input, model } from '@angular/core';

export interface Tab<V extends string = string> {
  value: V;
  /** As it is shown. */
  title: string;
  /** Stands in a badge; none until it is known. */
  count?: number;
}

/**
 * The lists of a page to choose from, in one line that scrolls sideways where it is too long.
 * @example <tab-bar [tabs]="tabs()" [(selected)]="segment" />
 */
@Component({
  selector: 'tab-bar',
  template: `
    @for (tab of tabs(); track tab.value) {
      <button
        type="button"
        role="tab"
        [id]="'segment-' + tab.value"
        [attr.aria-selected]="tab.value === selected()"
        (click)="selected.set(tab.value)"
      >
        {{ tab.title }}
        @if (tab.count !== undefined) {
          <span class="count">{{ tab.count }}</span>
        }
      </button>
    }
  `,
  styleUrl: './tab-bar.css',
  host: { role: 'tablist' },
})
export class TabBar<V extends string = string> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly tabs = input.required<readonly Tab<V>[]>();
  readonly selected = model.required<V>();

  constructor() {
    // the chosen one stands in the middle
    afterRenderEffect(() => {
      const button = this.host.querySelector<HTMLElement>(`#segment-${this.selected()}`);
      if (button) {
        this.host.scrollTo({ left: button.offsetLeft - (this.host.clientWidth - button.offsetWidth) / 2, behavior: 'smooth' });
      }
    });
  }
}
