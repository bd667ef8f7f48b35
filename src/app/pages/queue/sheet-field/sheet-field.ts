import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { ActionSheets, SheetAction } from '../../../core/notices/action-sheets';
import { TranslatePipe } from '../../../core/text/texts';
import { ChosenField } from '../../../shared/fields/text-field/chosen-field';
import { Failed } from '../../../shared/fields/text-field/failed';

/**
 * A value chosen from a sheet of actions, each of which sets what it stands for.
 * @example <sheet-field label="Quantidade de pessoas" heading="Para quantas pessoas?" [text]="people()" [actions]="counts" [field]="form.quota" />
 */
@Component({
  selector: 'sheet-field',
  templateUrl: '../../../shared/fields/text-field/chosen-field.html',
  styleUrls: ['../../../shared/fields/text-field/chosen-field.css', '../../../shared/fields/text-field/compact-field.css'],
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class SheetField extends ChosenField<unknown> {
  private readonly sheets = inject(ActionSheets);
  /** The title of the sheet. */
  readonly heading = input.required<string>();
  readonly actions = input.required<readonly SheetAction[]>();
  /** What is chosen, as it is shown. */
  readonly text = input.required<string>();

  protected choose(): Promise<void> {
    return this.sheets.open(this.heading(), this.actions(), 'GENERAL.CLOSE');
  }
}
