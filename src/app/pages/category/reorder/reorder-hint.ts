import { Component, ViewEncapsulation } from '@angular/core';
import { MarkupPipe } from '../../../core/text/texts';

/** Tells what the handles are for, in place of the list's heading. */
@Component({
  selector: 'reorder-hint',
  template: `
    <span [innerHTML]="'GENERAL.DRAG_TO_REORDER' | markup"></span>
  `,
  // the text brings an empty picture, which takes the look of the handles
  styles: `
    reorder-hint {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    reorder-hint > span::first-letter {
      text-transform: uppercase;
    }
    reorder-hint > span {
      display: inline-block;
    }
    .reorder-icon-hint {
      display: inline-block;
      width: 18px;
      height: 9px;
      margin: 0 2px;
      border: solid currentColor;
      border-width: 2px 0;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [MarkupPipe],
})
export class ReorderHint {}
