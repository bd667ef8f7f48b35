import { Component, input } from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '../../../core/text/texts';
import { Failed } from '../text-field/failed';
import { FormField } from '../text-field/form-field';

/**
 * A text of several lines that grows while one types, with the count of its letters; it takes no more than `maxlength`.
 * @example <note-field label="Observação" [maxlength]="300" [field]="form.description" />
 */
@Component({
  selector: 'note-field',
  template: `
    <ion-textarea
      fill="outline"
      labelPlacement="floating"
      autoGrow
      autocomplete="off"
      counter
      [label]="label() | translate"
      [placeholder]="placeholder()"
      [maxlength]="maxlength()"
      [counterFormatter]="count"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="state().value()"
      [failed]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (ionInput)="state().value.set(($event.detail.value ?? '').slice(0, maxlength()))"
      (ionBlur)="state().markAsTouched()"
    />
  `,
  styleUrl: '../text-field/form-field.css',
  imports: [Failed, IonTextarea, TranslatePipe],
})
export class NoteField extends FormField<string> {
  readonly maxlength = input.required<number>();
  protected readonly count = (length: number, most: number): string => `${length}/${most}`;
}
