/*
 * Shows a fixed maintenance notice with one button that puts it away. The button calls `dismiss`,
 * which hands the page's own host element to `Navigator.close`. The page keeps no state, and
 * nothing here checks whether the platform is back.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../../core/navigation/navigator';
import { PageSheet } from '../../shared/page-sheet/page-sheet';

/** Tells that the platform is down for a while. */
@Component({
  selector: 'maintenance-page',
  template: `
    <ion-content>
      <page-sheet centered>
        <h1>Oooops!</h1>
        <img src="assets/img/maintenance.svg" alt="" width="280" height="210" />
        <p>
          Estamos
          <b>temporariamente</b>
          em manutenção para trazer uma experiência ainda melhor! Aguarde e tente novamente em alguns instantes.
        </p>
        <ion-button (click)="dismiss()">Ok, entendi</ion-button>
      </page-sheet>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--surface);
    }
    page-sheet {
      gap: var(--space-m);
      text-align: center;
    }
    h1,
    p {
      max-width: 400px;
      margin: 0;
      line-height: 1.5;
    }
    h1 {
      font-size: var(--font-xl);
      font-weight: 700;
    }
    img {
      max-width: 100%;
    }
  `,
  imports: [IonButton, IonContent, PageSheet],
})
export class Maintenance {
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected dismiss(): void {
    // The host element tells the navigator which page to close, as this class has no `close` of
    // its own. `void` marks the promise as deliberately not awaited: nothing here depends on the
    // end of the closing.
    void this.navigator.close(this.host.nativeElement);
  }
}
