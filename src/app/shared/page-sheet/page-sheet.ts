import { booleanAttribute, Component, input } from '@angular/core';

/**
 * What a page or dialog shows, as a column in the middle of its content: as wide as a form, or `wide` for lists and
 * tables. What lies in it keeps its distance by itself. `centered` puts little content in the middle of the screen.
 * @example
 * <ion-content>
 *   <page-sheet>
 *     <hint-box text="ADDRESS.HINT" />
 *     <card-section heading="Endereço">
 *       <field-grid>
 *         <text-field class="two-thirds" label="Rua" [field]="form.street" />
 *         <text-field class="third" label="Número" [field]="form.number" />
 *       </field-grid>
 *     </card-section>
 *   </page-sheet>
 * </ion-content>
 * <page-footer>
 *   <cancel-button (pressed)="dismiss()" />
 *   <ion-button (click)="save()">{{ 'GENERAL.SAVE' | translate }}</ion-button>
 * </page-footer>
 */
@Component({
  selector: 'page-sheet',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: start;
      gap: 12px;
      box-sizing: border-box;
      max-width: 760px;
      margin: 0 auto;
      padding: var(--space-m);
    }
    :host(.wide) {
      max-width: 1100px;
    }
    :host(.centered) {
      place-content: center;
      justify-items: center;
      min-height: 100%;
    }
  `,
  host: { '[class.wide]': 'wide()', '[class.centered]': 'centered()' },
})
export class PageSheet {
  readonly wide = input(false, { transform: booleanAttribute });
  readonly centered = input(false, { transform: booleanAttribute });
}
