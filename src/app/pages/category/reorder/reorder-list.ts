import { afterNextRender, Component, inject, Injector, input } from '@angular/core';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import type { ReorderMode } from './reorder';

/** Holds the rows, each of them one element. See `Reorder`. */
@Component({
  selector: 'reorder-list',
  template: `
    <ion-reorder-group
      [disabled]="!reorder().active()"
      (ionReorderEnd)="reorder().drop($event)"
      (keydown.arrowUp)="move($event, -1)"
      (keydown.arrowDown)="move($event, 1)"
    >
      <ng-content />
    </ion-reorder-group>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  imports: [IonReorderGroup],
})
export class ReorderList {
  private readonly injector = inject(Injector);
  readonly reorder = input.required<ReorderMode>();

  protected move(event: Event, by: -1 | 1): void {
    const handle = (event.target as HTMLElement).closest<HTMLElement>('ion-reorder');
    if (handle) {
      event.preventDefault();
      const rows = [...(event.currentTarget as HTMLElement).children];
      const index = rows.findIndex((row) => row.contains(handle));
      this.reorder().move(index, index + by);
      // a row that is moved loses the focus
      afterNextRender(() => handle.focus(), { injector: this.injector });
    }
  }
}

/**
 * What a row is dragged by; the arrow keys move it too.
 * @example @if (reordering()) { <reorder-handle [name]="category.name" /> }
 */
@Component({
  selector: 'reorder-handle',
  template: `
    <ion-reorder role="button" tabindex="0" [attr.aria-label]="'Mover ' + (name() ?? '') + ' com as setas'" />
  `,
  styles: `
    :host {
      flex: none;
    }
    ion-reorder {
      display: grid;
      place-items: center;
      min-width: 44px;
      min-height: 44px;
    }
  `,
  imports: [IonReorder],
})
export class ReorderHandle {
  readonly name = input<string>();
}
