import { computed, Directive, inject, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { Texts } from '../../../core/text/texts';

/** What the fields of the console's forms have in common. */
@Directive()
export abstract class FormField<T> {
  private readonly texts = inject(Texts);
  /** A field of a signal form. */
  readonly field = input.required<() => FieldState<T>>();
  readonly label = input.required<string>();
  readonly hint = input<string>();
  readonly placeholder = input<string>();
  /** From the first attempt to save on, errors show. */
  readonly submitted = input(false);
  /** Marks the field for what fails elsewhere in the form. */
  readonly invalid = input(false);

  protected readonly state = computed(() => this.field()());
  protected readonly failed = computed(() => this.submitted() && (this.invalid() || this.state().invalid()));
  protected readonly error = computed(() => {
    const message = this.failed()
      ? this.state()
          .errors()
          .find((error) => error.message)?.message
      : undefined;
    return message && this.texts.translate(message);
  });
}

/**
 * Puts the formatted text in place of the typed one.
 * @param findCaret where the caret belongs, told where it was in the typed text
 */
export async function replaceTyped(
  input: HTMLIonInputElement,
  text: string,
  findCaret: (caret: number) => number,
): Promise<void> {
  const native = await input.getInputElement();
  const caret = native.selectionStart;
  input.value = text;
  native.value = text;
  // e-mail fields keep theirs to themselves
  if (caret !== null) {
    const position = findCaret(caret);
    native.setSelectionRange(position, position);
  }
}

const WRITTEN = /[A-Za-z0-9]/;

/** The place behind as many letters and digits as were before the caret, so that typing in the middle goes on there. */
export function findMaskedCaret(text: string, before: string): number {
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
