import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { caretDown } from 'ionicons/icons';
import { Failed } from '../text-field/failed';

/**
 * Looks like the other fields, but a press asks the page to let something be chosen, or to tell where it is.
 * @example <press-field label="Horário" placeholder="Selecione um horário" [text]="time()" (pressed)="chooseTime()" />
 */
@Component({
  selector: 'press-field',
  template: `
    <ion-input
      fill="outline"
      labelPlacement="stacked"
      readonly
      required
      [label]="label()"
      [placeholder]="placeholder()"
      [value]="text()"
      [failed]="missing()"
      [errorText]="missing() ? 'Campo obrigatório' : undefined"
    >
      @if (!plain()) {
        <ion-icon slot="end" name="caret-down" aria-hidden="true" />
      }
    </ion-input>
  `,
  styleUrl: '../text-field/chosen-field.css',
  imports: [Failed, IonIcon, IonInput],
  host: {
    '(click)': 'pressed.emit()',
    '(keydown.enter)': 'pressed.emit()',
    '(keydown.space)': '$event.preventDefault(); pressed.emit()',
  },
})
export class PressField {
  readonly label = input.required<string>();
  readonly text = input<string>();
  readonly placeholder = input('');
  /** Nothing opens. */
  readonly plain = input(false, { transform: booleanAttribute });
  /** Marks what was not chosen before an attempt to save. */
  readonly missing = input(false);
  readonly pressed = output();

  constructor() {
    addIcons({ caretDown });
  }
}
