/*
 * Turns a start and a quantity into a list of identifications and emits it for the parent to add.
 * The chosen type decides which run function is used, how the start is masked and whether doubles
 * are found by number or by text. Sector and quantity stay after a run, so that another one can
 * follow.
 */
import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../../core/text/texts';
import { AddButton } from '../../../../shared/floating-add/add-button';
import { TextField } from '../../../../shared/fields/text-field/text-field';
import { Addition, runOfLetters, runOfNumbers } from './pending-tables';
import { notBlank, toCapitals } from './typed-names';

/** Makes a run of tables, by numbers or letters. */
@Component({
  selector: 'table-generator',
  templateUrl: './table-generator.html',
  styleUrl: './table-form.css',
  host: { '[hidden]': '!shown()' },
  imports: [AddButton, IonRadio, IonRadioGroup, TextField, TranslatePipe],
})
export class TableGenerator {
  readonly shown = input.required<boolean>();
  readonly generated = output<Omit<Addition, 'establishmentId'>>();

  protected readonly bySector = signal(false);
  protected readonly type = signal<'numbers' | 'letters'>('numbers');
  private readonly run = signal({ sector: '', quantity: '', startAt: '' });
  protected readonly form = form(this.run, (run) => {
    const sectorRule = notBlank('TABLES.SECTOR_INVALID_HINT');
    // The signal is read inside the rule, so switching the method checks the sector anew.
    validate(run.sector, (context) => (this.bySector() ? sectorRule(context) : undefined));
    // An empty text becomes 0 and other non-numbers NaN; neither is above 0, so both are refused.
    validate(run.quantity, ({ value }) =>
      Number(value()) > 0 ? undefined : { kind: 'required', message: 'TABLES.QUANTITY_INVALID_HINT' },
    );
    validate(run.startAt, notBlank('TABLES.GENERATE_INVALID_HINT'));
  });
  /** Shown anew, it finds no fault yet. */
  protected readonly submitted = linkedSignal({ source: this.shown, computation: () => false });
  protected readonly startMask = computed(() => ({ mask: this.type() === 'numbers' ? '9999999999' : 'A' }));
  protected readonly toCapitals = toCapitals;

  /**
   * The sector is emitted whatever the method, so a name left over from before would still decide
   * where the tables go.
   */
  protected changeMethod(bySector: boolean): void {
    this.bySector.set(bySector);
    this.run.update((run) => ({ ...run, sector: '' }));
  }

  /**
   * A start of the other type would make no sense to the run functions: Number('B') is NaN.
   */
  protected changeType(type: 'numbers' | 'letters'): void {
    this.type.set(type);
    this.run.update((run) => ({ ...run, startAt: '' }));
  }

  protected generate(): void {
    this.submitted.set(true);
    if (!this.form().valid()) {
      return;
    }
    const { sector, quantity, startAt } = this.run();
    const byValue = this.type() === 'numbers';
    // From 007, a quantity of 3 gives 7, 8, 9; from Y it gives Y, Z, AA.
    const identifications = (byValue ? runOfNumbers : runOfLetters)(startAt, Number(quantity));
    this.generated.emit({ sector, identifications, byValue });
    // Taken back before the start is emptied, so that the blank field isn't reported.
    this.submitted.set(false);
    this.run.update((run) => ({ ...run, startAt: '' }));
  }
}
