import { booleanAttribute, Directive, input } from '@angular/core';
import { FormField } from './form-field';

/** A field that also fits into a row of several: see `FieldRows`. */
@Directive({ host: { '[class.compact]': 'compact()' } })
export abstract class CompactField<T> extends FormField<T> {
  /** Small, its label only for screen readers. */
  readonly compact = input(false, { transform: booleanAttribute });
}
