import { Component, ViewEncapsulation } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';

/**
 * The buttons that end a page or dialog, always in view below its content: the main one last. On phones the main one
 * takes the width that the others leave. A button marked `start` stands at the other end.
 * @example
 * <page-footer>
 *   <cancel-button (pressed)="dismiss()" />
 *   <ion-button (click)="save()">{{ 'GENERAL.SAVE' | translate }}</ion-button>
 * </page-footer>
 */
@Component({
  selector: 'page-footer',
  template: '<ion-footer><div class="buttons"><ng-content /></div></ion-footer>',
  styles: `
    page-footer {
      display: contents;
    }
    page-footer > ion-footer {
      background: var(--surface);
      container-type: inline-size;
    }
    page-footer .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: var(--space-xs) var(--space-s);
      padding: var(--space-xs) var(--space-m) calc(var(--space-xs) + env(safe-area-inset-bottom));
    }
    page-footer .buttons > [start] {
      margin-inline-end: auto;
    }
    @container (max-width: 480px) {
      page-footer .buttons {
        padding-inline: var(--space-s);
      }
      page-footer .buttons ion-button {
        --padding-start: 12px;
        --padding-end: 12px;
      }
      page-footer .buttons > ion-button:not(.button-clear) {
        flex: 1 0 auto;
        max-width: 100%;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [IonFooter],
})
export class PageFooter {}
