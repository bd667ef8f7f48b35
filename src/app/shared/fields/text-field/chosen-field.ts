import { Directive } from '@angular/core';
import { addIcons } from 'ionicons';
import { caretDown } from 'ionicons/icons';
import { CompactField } from './compact-field';

/** A field that isn't typed in: a tap, Enter or the space bar opens what its value is chosen from. Its components share `chosen-field.html`. */
@Directive({
  host: {
    '(click)': 'open($event)',
    '(keydown.enter)': 'open($event)',
    '(keydown.space)': '$event.preventDefault(); open($event)',
  },
})
export abstract class ChosenField<T> extends CompactField<T> {
  /** What is chosen, as it is shown. */
  abstract readonly text: () => string;
  protected readonly icon: string = 'caret-down';
  protected readonly opens: 'dialog' | 'menu' = 'dialog';
  private isOpen = false;

  constructor() {
    super();
    addIcons({ caretDown });
  }

  /** Lets the user choose, and puts a choice into the field. */
  protected abstract choose(event: Event): Promise<void>;

  protected async open(event: Event): Promise<void> {
    if (this.isOpen || this.state().disabled()) {
      return;
    }
    this.isOpen = true;
    try {
      await this.choose(event);
      this.state().markAsTouched();
    } finally {
      this.isOpen = false;
    }
  }
}
