/*
 * Shows the settings of a complement group and reports changes without touching the group it was
 * given. A counter or the mandatory choice changes a copy and emits it; the parent passes the new
 * group back in, and the counters follow from that.
 */
import { Component, computed, input, model, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, close, pencil, remove } from 'ionicons/icons';
import { TranslatePipe } from '../../../../../../core/text/texts';
import { Complement } from '../../../../../../services/menu/complement';
import { TranslatableField, TranslatedText } from '../../../../../../shared/fields/translatable-field/translatable-field';

/** The name of a complement group and how many of its options a customer chooses: in short, or to be changed. */
@Component({
  selector: 'complement-settings',
  templateUrl: './complement-settings.html',
  styleUrl: './complement-settings.css',
  imports: [IonButton, IonCheckbox, IonIcon, TranslatableField, TranslatePipe],
})
export class ComplementSettings {
  readonly complement = input.required<Complement>();
  readonly editing = model.required<boolean>();
  readonly submitted = input(false);
  readonly changed = output<Complement>();
  readonly renamed = output<TranslatedText>();
  readonly save = output();

  protected readonly counters = computed(() => {
    const { min, max } = this.complement();
    // `least` is the lowest value of each counter: 0 for the minimum, 1 for the maximum. `less`
    // and `more` name methods of Complement, and `as const` keeps those names narrow enough to be
    // passed to count.
    return [
      { label: 'COMPLEMENT.MINIMUM_QUANTITY', value: min, least: 0, less: 'decrementMin', more: 'incrementMin' },
      { label: 'COMPLEMENT.MAXIMUM_QUANTITY', value: max, least: 1, less: 'decrementMax', more: 'incrementMax' },
    ] as const;
  });

  constructor() {
    addIcons({ add, close, pencil, remove });
  }

  protected count(step: 'decrementMin' | 'incrementMin' | 'decrementMax' | 'incrementMax'): void {
    // The step runs on a copy because the input belongs to the parent, and a changed object under
    // the same reference would not update the signals that read it.
    const complement = new Complement(this.complement());
    complement[step]();
    this.changed.emit(complement);
  }

  protected setMandatory(mandatory: boolean): void {
    const complement = new Complement(this.complement());
    complement.mandatory = mandatory;
    this.changed.emit(complement);
  }
}
