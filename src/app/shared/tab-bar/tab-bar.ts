import { afterRenderEffect, Component, ElementRef, inject, input, model } from '@angular/core';

export interface Tab<V extends string = string> {
  value: V;
  /** As it is shown. */
  title: string;
  /** Stands in a badge, whose room is kept while the count is not known yet. */
  count?: number | undefined;
}

/**
 * The lists of a page to choose from, in one line that scrolls sideways where it is too long.
 * The keyboard reaches the chosen one; the arrow keys go on from there.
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
        [tabIndex]="tab.value === selected() ? 0 : -1"
        (click)="selected.set(tab.value)"
      >
        <span>{{ tab.title }}</span>
        &ngsp;
        @if ('count' in tab) {
          <span class="count">{{ tab.count }}</span>
        }
      </button>
    }
  `,
  styleUrl: './tab-bar.css',
  host: { role: 'tablist', 'leads-away': '', '(keydown)': 'followKey($event)' },
})
export class TabBar<V extends string = string> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly tabs = input.required<readonly Tab<V>[]>();
  readonly selected = model.required<V>();

  constructor() {
    // the chosen one stands in the middle
    afterRenderEffect(() => {
      const button = this.host.querySelector<HTMLElement>(`#${CSS.escape(`segment-${this.selected()}`)}`);
      if (button) {
        this.host.scrollTo({ left: button.offsetLeft - (this.host.clientWidth - button.offsetWidth) / 2, behavior: 'smooth' });
      }
    });
  }

  protected followKey(event: KeyboardEvent): void {
    const tabs = this.tabs();
    const current = tabs.findIndex(({ value }) => value === this.selected());
    const next = { ArrowLeft: current - 1, ArrowRight: current + 1, Home: 0, End: -1 }[event.key];
    const tab = next === undefined ? undefined : tabs.at(next % tabs.length);
    if (tab) {
      event.preventDefault();
      this.selected.set(tab.value);
      this.host.querySelectorAll('button')[tabs.indexOf(tab)].focus();
    }
  }
}
