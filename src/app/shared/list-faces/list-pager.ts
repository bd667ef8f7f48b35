import { booleanAttribute, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBack, chevronForward } from 'ionicons/icons';
import type { PagedList } from '../../core/paged-list';

/**
 * Turns the pages of a list: "11-20 de 35" where the total is known, the arrows, and the page between them.
 * @example <list-pager numbered [list]="list" />
 */
@Component({
  selector: 'list-pager',
  template: `
    @let all = list();
    @if (all.totalSize(); as total) {
      <span class="range">{{ all.rangeFrom() }}-{{ all.rangeTo() }} de {{ total }}</span>
    }
    <span aria-hidden="true">página</span>
    <ion-button fill="clear" aria-label="Página anterior" [disabled]="all.currentPage() === 1" (click)="all.previousPage()">
      <ion-icon slot="icon-only" name="chevron-back" aria-hidden="true" />
    </ion-button>
    @if (numbered()) {
      <select #number aria-label="Página" (change)="choose(number)">
        @for (page of all.pageNumbers(); track page) {
          <option [value]="page" [selected]="page === all.currentPage()">{{ page }}</option>
        }
      </select>
    } @else {
      <b aria-live="polite">{{ all.currentPage() }}</b>
    }
    <ion-button fill="clear" aria-label="Próxima página" [disabled]="!all.canLoadMore()" (click)="all.nextPage()">
      <ion-icon slot="icon-only" name="chevron-forward" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: var(--space-xs);
      font-size: var(--font-s);
    }
    .range {
      margin-inline-end: auto;
      color: var(--text-soft);
    }
    select {
      min-height: 44px;
      padding: 0 var(--space-s);
      border: 1px solid var(--line);
      border-radius: var(--radius-m);
      background: var(--surface);
      color: inherit;
      font: inherit;
    }
    ion-button {
      min-width: 44px;
      min-height: 44px;
      margin: 0;
    }
  `,
  imports: [IonButton, IonIcon],
  // there is nothing to turn
  host: { '[hidden]': '!list().rows()?.length && list().currentPage() === 1' },
})
export class ListPager {
  readonly list = input.required<PagedList<never, unknown>>();
  /** The page is chosen from all numbers; the list has to know its total. */
  readonly numbered = input(false, { transform: booleanAttribute });

  constructor() {
    addIcons({ chevronBack, chevronForward });
  }

  protected async choose(select: HTMLSelectElement): Promise<void> {
    await this.list().goTo(Number(select.value));
    // a turn that failed leaves the page as it was
    select.value = String(this.list().currentPage());
  }
}
