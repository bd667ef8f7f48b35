/*
 * Shows a short greeting with a picture and a single button. Pressing the button closes the dialog
 * without a result; starting the tour is not done here, so it is up to whoever opened the dialog.
 * The texts are fixed Portuguese ones and don't pass through the translations.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { Navigator } from '../../core/navigation/navigator';

/** Greets whoever opens a new store for the first time; the guided tour follows. */
@Component({
  selector: 'page-modal-welcome',
  template: `
    <h1>Bem-vindo à Tavimor!</h1>
    <img src="assets/img/welcome.svg" alt="" width="260" height="180" />
    <p>Para começar, vamos iniciar um rápido passo a passo com algumas instruções.</p>
    <ion-button (click)="start()">Começar</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--space-m);
      padding: var(--space-l);
      text-align: center;
    }
    h1,
    p {
      margin: 0;
    }
    h1 {
      color: var(--primary-text);
      font-size: var(--font-xl);
      font-weight: 700;
    }
    img {
      max-width: 100%;
      object-fit: contain;
    }
    p {
      line-height: 1.5;
    }
  `,
  imports: [IonButton],
})
export class ModalWelcome {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false, cssClass: 'no-shadow-modal' };
  private readonly navigator = inject(Navigator);
  /**
   * This class has no base page to close it, so it hands its own element to the navigator to name
   * the dialog meant.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected start(): void {
    void this.navigator.close(this.host.nativeElement);
  }
}
