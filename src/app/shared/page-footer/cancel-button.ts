import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '../../core/text/texts';

/**
 * Leaves without doing anything: "Cancelar", unless told otherwise, in the same quiet colour everywhere.
 * @example <cancel-button (pressed)="dismiss()" />
 * @example <cancel-button text="GENERAL.CLOSE" (pressed)="dismiss()" />
 */
@Component({
  selector: 'cancel-button',
  template: `<ion-button type="button" fill="clear" color="dark" (click)="pressed.emit()">{{ text() | translate }}</ion-button>`,
  imports: [IonButton, TranslatePipe],
  host: { 'leads-away': '' },
})
export class CancelButton {
  /** A key of the language file, or plain text. */
  readonly text = input('GENERAL.CANCEL');
  readonly pressed = output();
}
