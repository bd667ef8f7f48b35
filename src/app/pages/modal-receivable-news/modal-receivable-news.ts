/*
 * Gives a tall dialog, whose text lives in a separate template, its two actions: opening the rules
 * in a browser and closing. It reads nothing and keeps no state, so each opening starts the same.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { AppSettings } from '../../core/settings';
import { PageFooter } from '../../shared/page-footer/page-footer';

/** The rules of receiving payments online. */
@Component({
  selector: 'modal-receivable-news',
  templateUrl: './modal-receivable-news.html',
  styles: `
    article {
      padding: var(--space-l);
      line-height: 1.5;
    }
    h1 {
      margin: 0 0 var(--space-l);
      font-size: var(--font-l);
      font-weight: 700;
      text-align: center;
    }
    h2 {
      margin: var(--space-l) 0 0;
      font-size: var(--font-m);
      font-weight: 700;
    }
    p {
      margin: var(--space-s) 0 0;
    }
    button {
      padding: 0;
      color: var(--primary-text);
      text-decoration: underline;
    }
  `,
  imports: [IonButton, IonContent, PageFooter],
})
export class ReceivableNews extends BasePage {
  static readonly dialog: DialogLook = { size: 'tall' };

  protected openBCRules(): void {
    // The address is kept in `AppSettings`, to be changed there. The dialog stays open behind the
    // browser, as nothing here closes it.
    this.openBrowser(AppSettings.NORMA_BANCO_CENTRAL_URL);
  }

  protected dismiss(): void {
    // Closes without a value: the opener has no result to wait for.
    void this.close();
  }
}
