import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { caretDown } from 'ionicons/icons';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Texts, TranslatePipe } from '../../core/text/texts';
import { Failed } from '../text-field/failed';
import { FormField } from '../text-field/form-field';

/**
 * One of a few values, chosen from a list that opens at the field. Its field holds the `id` of the chosen option.
 * @example <choice-field label="Tipo" [field]="form.type" [options]="types" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'choice-field',
  template: `
    <ion-input
      fill="outline"
      labelPlacement="floating"
      readonly
      aria-haspopup="menu"
      [label]="label() | translate"
      [placeholder]="placeholder()"
      [disabled]="state().disabled()"
      [value]="text()"
      [failed]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (click)="showOptions($event)"
      (keydown.enter)="showOptions($event)"
      (keydown.space)="$event.preventDefault(); showOptions($event)"
    >
      <ion-icon slot="end" name="caret-down" aria-hidden="true" />
    </ion-input>
  `,
  styleUrls: ['../text-field/form-field.css', './choice-field.css'],
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class ChoiceField<T> extends FormField<T> {
  private readonly navigator = inject(Navigator);
  private readonly language = inject(Texts);
  readonly options = input.required<readonly PopoverOption<T>[]>();

  private readonly selected = computed(() => this.options().find(({ id }) => id === this.state().value()));
  protected readonly text = computed(() => {
    const title = this.selected()?.title;
    return typeof title === 'string' ? this.language.translate(title) : '';
  });
  private open = false;

  constructor() {
    super();
    addIcons({ caretDown });
  }

  protected async showOptions(event: Event): Promise<void> {
    if (this.open || this.state().disabled()) {
      return;
    }
    this.open = true;
    try {
      const params = { actionOptions: this.options(), itemSelected: this.selected() };
      const chosen = await this.navigator.openPopover<PopoverOption<T>>('Popover', event, params);
      if (chosen) {
        this.state().value.set(chosen.id);
      }
      this.state().markAsTouched();
    } finally {
      this.open = false;
    }
  }
}
