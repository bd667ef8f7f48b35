import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { addIcons } from 'ionicons';
import { cloudOfflineOutline } from 'ionicons/icons';
import type { LoadState } from '../../core/latest';
import type { PagedList } from '../../core/paged-list';
import { EmptyState } from '../empty-state/empty-state';
import { RetryHint } from '../hint-box/retry-hint';
import { InView } from '../in-view';
import { RunningBar } from '../running-bar/running-bar';

type ShownList = { state(): LoadState<unknown>; retry(): unknown; quiet?: boolean } & Partial<
  Pick<PagedList<[], unknown>, 'rows' | 'grows' | 'canLoadMore' | 'nextPage'>
>;

/**
 * Holds the rows of a `pageList`, `pagedList` or `liveList` and shows how it stands with them: loading, not read (with
 * another try), empty. A paged list that grows gets its next page when the end comes near.
 * @example
 * <list-faces [list]="list" [rows]="found()" icon="people-outline" empty="CUSTOMER.NONE">
 *   @for (customer of found(); track customer.id) { … }
 *   <ion-button whenEmpty (click)="add()">{{ 'GENERAL.ADD' | translate }}</ion-button>
 * </list-faces>
 */
@Component({
  selector: 'list-faces',
  templateUrl: './list-faces.html',
  styles: `
    :host {
      display: block;
      position: relative;
    }
    retry-hint {
      margin-bottom: 12px;
    }
    .end {
      display: flex;
      justify-content: center;
      min-height: var(--space-l);
    }
    .wide {
      flex: 1;
    }
    /* reaches up, so that more is there before somebody gets to the end */
    .near-end {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: min(400px, 100%);
      pointer-events: none;
    }
  `,
  imports: [EmptyState, InView, IonButton, RetryHint, RunningBar],
})
export class ListFaces {
  readonly list = input.required<ShownList>();
  /** What is shown of the list, where that may be less than all of it. */
  readonly rows = input<readonly unknown[]>();
  /** What an empty list says; without it the content tells that itself. */
  readonly empty = input<string>();
  /** For an empty list; the name of an icon that the page added. */
  readonly icon = input<string>();

  /** What could not be read, where that is no list. */
  readonly what = input('a lista');

  protected readonly face = computed(() => this.list().state().face);
  /** Something was read, now or before. */
  protected readonly isRead = computed(() => this.list().state().value !== undefined);
  protected readonly isEmpty = computed(() => {
    const list = this.list();
    return this.empty() && !(this.rows() ?? list.rows?.() ?? (list.state().value as readonly unknown[]))?.length;
  });

  constructor() {
    addIcons({ cloudOfflineOutline });
  }
}
