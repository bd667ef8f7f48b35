/*
 * Keeps a number field to digits and turns them into a number. Each input event is filtered and
 * cut, then stored, and the shown text is rewritten only if something was dropped.
 */
import { Component, computed, input } from '@angular/core';
import type { InputCustomEvent } from '@ionic/angular';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../core/text/texts';
import { CompactField } from '../text-field/compact-field';
import { Failed } from '../text-field/failed';
import { findMaskedCaret, replaceTyped } from '../text-field/form-field';

/**
 * A whole number of a few digits. Its field holds a number, or null when empty.
 * @example <number-field label="Lugares" [digits]="3" [field]="form.quantity" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'number-field',
  templateUrl: '../text-field/digits-field.html',
  styleUrls: ['../text-field/form-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonInput, TranslatePipe],
})
export class NumberField extends CompactField<number | null> {
  readonly digits = input(3);
  protected readonly text = computed(() => String(this.state().value() ?? ''));

  protected async write({ target, detail }: InputCustomEvent): Promise<void> {
    const typed = detail.value ?? '';
    // Other characters go before the cut, so that they take no digit's place: "1a234" becomes
    // "123".
    const text = typed.replace(/\D/g, '').slice(0, this.digits());
    // Number('') would be 0, so an empty text is stored as null.
    this.state().value.set(text ? Number(text) : null);
    if (text !== typed) {
      // The caret is placed by the digits that stood before it, since dropped characters shift
      // positions.
      await replaceTyped(target, text, (caret) => findMaskedCaret(text, typed.slice(0, caret).replace(/\D/g, '')));
    }
  }
}
