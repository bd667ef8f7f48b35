import { Component, computed, input } from '@angular/core';
import type { InputCustomEvent } from '@ionic/angular';
import { IonInput } from '@ionic/angular/ion-input';
import { mask } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import { CompactField } from '../text-field/compact-field';
import { Failed } from '../text-field/failed';
import { findMaskedCaret, replaceTyped } from '../text-field/form-field';

/**
 * A time of day, "HH:mm": the digits are typed, the colon comes by itself. Whether it is a time is for the form to
 * say: see `isTime`.
 * @example <time-field label="Hora início" [field]="form.initialTime" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'time-field',
  templateUrl: '../text-field/digits-field.html',
  styleUrls: ['../text-field/form-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonInput, TranslatePipe],
})
export class TimeField extends CompactField<string | null> {
  override readonly placeholder = input<string | undefined>('hh:mm');
  protected readonly text = computed(() => this.state().value());

  protected async write({ target, detail }: InputCustomEvent): Promise<void> {
    const typed = detail.value ?? '';
    const isNew = (this.state().value() ?? '').length < 2;
    // "9:30" is typed and pasted, too
    const full = isNew ? typed.replace(/^\s*(\d)[:h]/, '0$1:') : typed;
    const text = mask(full.replace(/\D/g, ''), '99:99') ?? '';
    this.state().value.set(text);
    if (text !== typed) {
      await replaceTyped(target, text, (caret) => findMaskedCaret(text, typed.slice(0, caret)));
    }
  }
}
