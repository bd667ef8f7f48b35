/*
 * Shows the title of the chosen option in a read-only input and lets the navigator offer the
 * options. The field's value is the single source: the selected option is looked up from it, and
 * the shown text from that option. A choice is written back to the field's value, which brings
 * both up to date.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { caretDown } from 'ionicons/icons';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Texts, TranslatePipe } from '../../core/text/texts';
import { ChosenField } from '../text-field/chosen-field';
import { Failed } from '../text-field/failed';

/**
 * One of a few values, chosen from a list that opens at the field. Its field holds the `id` of the chosen option.
 * @example <choice-field label="Tipo" [field]="form.type" [options]="types" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'choice-field',
  template: `
    <ion-input
      fill="outline"
      readonly
      aria-haspopup="menu"
      [labelPlacement]="compact() ? 'start' : 'floating'"
      [label]="compact() ? undefined : (label() | translate)"
      [attr.aria-label]="compact() ? (label() | translate) : null"
      [placeholder]="placeholder()"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="text()"
      [failed]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
    >
      <ion-icon slot="end" name="caret-down" aria-hidden="true" />
    </ion-input>
  `,
  styleUrls: ['../text-field/chosen-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class ChoiceField<T> extends ChosenField<T> {
  private readonly navigator = inject(Navigator);
  private readonly language = inject(Texts);
  readonly options = input.required<readonly PopoverOption<T>[]>();

  /**
   * Compared with `===`, so ids that are objects have to be the same instances as the field's
   * value. Undefined when no option matches, for example before anything is chosen.
   */
  private readonly selected = computed(() => this.options().find(({ id }) => id === this.state().value()));
  protected readonly text = computed(() => {
    const title = this.selected()?.title;
    // A title that isn't a string, or no selected option, leaves the input empty.
    return typeof title === 'string' ? this.language.translate(title) : '';
  });

  constructor() {
    super();
    addIcons({ caretDown });
  }

  protected async choose(event: Event): Promise<void> {
    const params = { actionOptions: this.options(), itemSelected: this.selected() };
    const chosen = await this.navigator.choose(event, params);
    // The option is tested, not its id, so an option whose id is 0, false or null can still be
    // chosen. Without an option the field keeps its value.
    if (chosen) {
      this.state().value.set(chosen.id);
    }
  }
}
