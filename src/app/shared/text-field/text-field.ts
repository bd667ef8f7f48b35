import { Component, computed, inject, input, output } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { InputCustomEvent, IonInput } from '@ionic/angular';
import { choosePattern, mask, MaskSetting } from '../../core/text/masks';
import { Texts, TranslatePipe } from '../../core/text/texts';

const WRITTEN = /[A-Za-z0-9]/;

/**
 * A text of a form: labelled, cut to its greatest length, masked while typing. Its error shows once `submitted` is
 * set; the text of the error is the validator's `message` (none: only the red frame).
 * @example <text-field label="E-mail" type="email" lowerCase [maxlength]="60" [field]="form.email" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'text-field',
  template: `
    <ion-input
      fill="outline"
      labelPlacement="floating"
      [label]="label() | translate"
      [type]="type()"
      [inputmode]="inputmode()"
      [maxlength]="maxlength()"
      [autocomplete]="$any(autocomplete())"
      [autocapitalize]="lowerCase() ? 'off' : 'sentences'"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="state().value()"
      [clearOnEdit]="false"
      [class.ion-invalid]="failed()"
      [class.ion-touched]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (ionInput)="write($event)"
      (ionBlur)="state().markAsTouched()"
      (keyup.enter)="entered.emit()"
    >
      <ng-content select="[slot=start]" ngProjectAs="[slot=start]" />
      <ng-content select="[slot=end]" ngProjectAs="[slot=end]" />
    </ion-input>
  `,
  styles: `
    :host {
      display: block;
    }
    ion-input {
      --border-radius: var(--radius-m);
      --background: var(--surface);
      min-height: 56px;
    }
  `,
  imports: [IonInput, TranslatePipe],
})
export class TextField {
  private readonly texts = inject(Texts);
  readonly field = input.required<FieldTree<string>>();
  readonly label = input.required<string>();
  readonly type = input<'text' | 'email' | 'password' | 'tel' | 'url' | 'search'>('text');
  readonly inputmode = input<'text' | 'numeric' | 'decimal' | 'email' | 'tel'>();
  readonly autocomplete = input('off');
  readonly maxlength = input<number>();
  readonly mask = input<MaskSetting>();
  readonly lowerCase = input(false, { transform: (value: boolean | '') => value !== false });
  readonly hint = input<string>();
  /** From the first attempt to save on, errors show. */
  readonly submitted = input(false);
  /** Marks the field for what fails elsewhere in the form. */
  readonly invalid = input(false);
  /** Enter was pressed in the field. */
  readonly entered = output();

  protected readonly state = computed(() => this.field()());
  protected readonly failed = computed(() => this.submitted() && (this.invalid() || this.state().invalid()));
  protected readonly error = computed(() => {
    const message = this.failed() ? this.state().errors().find((error) => error.message)?.message : undefined;
    return message && this.texts.translate(message);
  });

  protected async write(event: InputCustomEvent): Promise<void> {
    const typed = event.detail.value ?? '';
    const text = this.format(typed);
    this.state().value.set(text);
    if (text !== typed) {
      const native = await event.target.getInputElement();
      const caret = native.selectionStart;
      event.target.value = text;
      native.value = text;
      // e-mail fields keep theirs to themselves
      if (caret !== null) {
        const position = this.mask() ? findCaret(text, typed.slice(0, caret)) : caret;
        native.setSelectionRange(position, position);
      }
    }
  }

  private format(typed: string): string {
    const text = this.lowerCase() ? typed.toLowerCase() : typed;
    return this.mask() ? (mask(text, choosePattern(this.mask(), text)) ?? '') : text.slice(0, this.maxlength());
  }
}

/** The place behind as many letters and digits as were before the caret, so that typing in the middle goes on there. */
function findCaret(text: string, before: string): number {
  let left = [...before].filter((character) => WRITTEN.test(character)).length;
  let position = 0;
  while (left > 0 && position < text.length) {
    if (WRITTEN.test(text[position])) {
      left--;
    }
    position++;
  }
  return position;
}
