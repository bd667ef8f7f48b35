import { Component, output, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '../../core/text/texts';
import { CancelButton } from '../page-footer/cancel-button';

/**
 * What a small dialog holds (one with the `DialogLook` "fitted"), with the buttons that end it.
 * @example <card-dialog (cancelled)="dismiss()" (save)="save()"><h1>Categoria</h1> …</card-dialog>
 */
@Component({
  selector: 'card-dialog',
  template: `
    <ng-content />
    <footer>
      <cancel-button (pressed)="cancelled.emit()" />
      <ion-button (click)="save.emit()">{{ 'GENERAL.SAVE' | translate }}</ion-button>
    </footer>
  `,
  // held at its top, so that the fields stay in place when it grows
  styles: `
    ion-modal.fitted-modal:where(:has(card-dialog)) {
      --width: min(400px, 100% - 2 * var(--space-m));
      --max-height: 85%;
      align-items: start;
      padding-top: 12vh;
    }
    card-dialog {
      display: grid;
      gap: var(--space-m);
      padding: var(--space-l);
    }
    card-dialog h1 {
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
    card-dialog > footer {
      display: flex;
      justify-content: flex-end;
      gap: var(--space-s);
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [CancelButton, IonButton, TranslatePipe],
})
export class CardDialog {
  readonly cancelled = output();
  readonly save = output();
}
