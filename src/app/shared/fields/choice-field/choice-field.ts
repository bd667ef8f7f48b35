import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { PopoverOption } from '../../../core/model/popover-option';
import { Navigator } from '../../../core/navigation/navigator';
import { Texts, TranslatePipe } from '../../../core/text/texts';
import { ChosenField } from '../text-field/chosen-field';
import { Failed } from '../text-field/failed';

/**
 * One of a few values, chosen from a list that opens at the field. Its field holds the `id` of the chosen option.
 * @example <choice-field label="Tipo" [field]="form.type" [options]="types" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'choice-field',
  templateUrl: '../text-field/chosen-field.html',
  styleUrls: ['../text-field/chosen-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class ChoiceField<T> extends ChosenField<T> {
  protected override readonly opens = 'menu';
  private readonly navigator = inject(Navigator);
  private readonly language = inject(Texts);
  readonly options = input.required<readonly PopoverOption<T>[]>();
  /** Also when the same one was chosen again. */
  readonly chosen = output<T>();

  private readonly selected = computed(() => this.options().find(({ id }) => id === this.state().value()));
  readonly text = computed(() => {
    const title = this.selected()?.title;
    return typeof title === 'string' ? this.language.translate(title) : '';
  });

  protected async choose(event: Event): Promise<void> {
    const picked = (option: PopoverOption) => {
      const { id } = option as PopoverOption<T>;
      this.state().value.set(id);
      this.chosen.emit(id);
    };
    await this.navigator.choose(event, { actionOptions: this.options(), itemSelected: this.selected(), picked });
  }
}
