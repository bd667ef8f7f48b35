import { Component, inject, input, output } from '@angular/core';
import { ScreenWidth } from '../../../core/screen-width';
import { TranslatePipe } from '../../../core/text/texts';
import { AddButton } from '../../../shared/floating-add/add-button';
import type { ReorderMode } from '../reorder/reorder';
import { ReorderButtons } from '../reorder/reorder-buttons';
import { ReorderHint } from '../reorder/reorder-hint';

/**
 * The line above a list that can be reordered: its name, a `count-line`, and on wide screens the buttons that add an
 * item and change the order. Other content follows them, but while the list is reordered.
 * @example
 * <list-heading heading="PRODUCT.TITLE" [reorder]="reorder" (add)="openRegisterProduct()">
 *   <count-line [items]="reorder.rows()" />
 * </list-heading>
 */
@Component({
  selector: 'list-heading',
  template: `
    @if (reorder().active()) {
      <reorder-hint />
    } @else {
      <h1>{{ heading() | translate }}</h1>
    }
    <ng-content select="count-line" />
    <div>
      <reorder-buttons [reorder]="reorder()" [minimum]="minimum()" />
      @if (!reorder().active()) {
        @if (!narrow()) {
          <add-button fill="outline" (click)="add.emit()" />
        }
        <ng-content />
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-xs) 12px;
      min-height: 44px;
    }
    h1 {
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
    div {
      display: flex;
      gap: var(--space-s);
      margin-left: auto;
    }
  `,
  imports: [AddButton, ReorderButtons, ReorderHint, TranslatePipe],
})
export class ListHeading {
  readonly heading = input.required<string>();
  readonly reorder = input.required<ReorderMode>();
  /** How many items it takes to offer a new order. */
  readonly minimum = input(2);
  readonly add = output();
  protected readonly narrow = inject(ScreenWidth).narrow;
}
