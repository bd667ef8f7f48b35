import { Component, ViewEncapsulation } from '@angular/core';

/**
 * The fields of a form, one below the other; where there is room those with the class `half`, `third` or `two-thirds`
 * stand side by side. The room is that of the grid itself, so it fits dialogs as well as pages. `always-half` does so on
 * phones, too: for two short fields.
 * @example
 * <field-grid>
 *   <text-field label="Nome" [field]="form.name" />
 *   <text-field class="half" label="Telefone" [field]="form.phone" />
 *   <text-field class="half" label="E-mail" [field]="form.email" />
 * </field-grid>
 */
@Component({
  selector: 'field-grid',
  template: '<div class="fields"><ng-content /></div>',
  styles: `
    field-grid {
      display: block;
      container: field-grid / inline-size;
    }
    field-grid > .fields {
      display: grid;
      grid-template-columns: repeat(6, minmax(0, 1fr));
      align-items: start;
      gap: var(--space-m);
    }
    field-grid > .fields > * {
      grid-column: span 6;
    }
    field-grid > .fields > .always-half {
      grid-column: span 3;
    }
    field-grid > .fields > ion-checkbox {
      display: flex;
      align-items: center;
      min-height: 56px;
    }
    @container field-grid (min-width: 520px) {
      field-grid > .fields > .half {
        grid-column: span 3;
      }
      field-grid > .fields > .third {
        grid-column: span 2;
      }
      field-grid > .fields > .two-thirds {
        grid-column: span 4;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class FieldGrid {}
