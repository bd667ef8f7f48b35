/*
 * Holds what is typed for one table and hands it to the parent through one of two outputs, for
 * adding only or for adding and saving. The parent decides whether the table is taken and calls
 * clear() if so; a refused one stays in the fields.
 */
import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { TranslatePipe } from '../../../../core/text/texts';
import { AddButton } from '../../../../shared/floating-add/add-button';
import { TextField } from '../../../../shared/fields/text-field/text-field';
import { notBlank, toCapitals } from './typed-names';

/** The form of a single table. The sector stays for the next one. */
@Component({
  selector: 'one-table',
  template: `
    <text-field
      label="TABLES.SECTOR_OPTIONAL"
      [maxlength]="20"
      [clean]="toCapitals"
      [field]="form.sector"
      (paste)="$event.preventDefault()"
    />
    <text-field
      [label]="('TABLES.IDENTIFICATION' | translate) + ' *'"
      [field]="form.identification"
      [maxlength]="20"
      [clean]="toCapitals"
      [submitted]="submitted()"
      (paste)="$event.preventDefault()"
      (entered)="submit(add)"
    />
    <div class="actions">
      <add-button fill="outline" (click)="submit(add)" />
      <ion-button (click)="submit(addAndSave)">
        <ion-icon slot="start" name="checkmark" aria-hidden="true" />
        {{ 'TABLES.ADD_SAVE' | translate }}
      </ion-button>
    </div>
  `,
  styleUrl: './table-form.css',
  host: { '[hidden]': '!shown()' },
  imports: [AddButton, IonButton, IonIcon, TextField, TranslatePipe],
})
export class OneTable {
  readonly shown = input.required<boolean>();
  readonly add = output<{ sector: string; identification: string }>();
  readonly addAndSave = output<{ sector: string; identification: string }>();
  private readonly table = signal({ sector: '', identification: '' });
  /**
   * Only the identification is checked. A blank sector is valid and ends up in the default group
   * that addPending picks.
   */
  protected readonly form = form(this.table, (table) =>
    validate(table.identification, notBlank('TABLES.IDENTIFICATION_INVALID_HINT')),
  );
  protected readonly toCapitals = toCapitals;
  /** Shown anew, it finds no fault yet. */
  protected readonly submitted = linkedSignal({ source: this.shown, computation: () => false });

  constructor() {
    addIcons({ checkmark });
  }

  /**
   * The mark is set before the check, so that a field left empty gets its message too. The value
   * is emitted as typed, with outer blanks; trimming is up to the receiver.
   */
  protected submit(target: OneTable['add']): void {
    this.submitted.set(true);
    if (this.form().valid()) {
      target.emit(this.table());
    }
  }

  /**
   * The mark has to go along with the text, or the emptied identification would be reported as
   * missing right after a successful add.
   */
  clear(): void {
    this.submitted.set(false);
    this.table.update(({ sector }) => ({ sector, identification: '' }));
  }
}
