import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { arrowBack, close } from 'ionicons/icons';
import { Navigator } from '../../core/navigation/navigator';

/**
 * The bar above a page: the way back (or the menu, on a root page), the title, and the page's own buttons.
 * An element marked `title` takes the place of a plain heading.
 * @example <page-header heading="Clientes"><ion-button slot="end" (click)="export()">Exportar</ion-button></page-header>
 */
@Component({
  selector: 'page-header',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start" leads-away>
          @if (dialog()) {
            <ion-button aria-label="Fechar" (click)="closed.emit()">
              <ion-icon slot="icon-only" name="close" aria-hidden="true" />
            </ion-button>
          } @else if (canGoBack) {
            <ion-button aria-label="Voltar" (click)="navigator.back()">
              <ion-icon slot="icon-only" name="arrow-back" aria-hidden="true" />
            </ion-button>
          } @else if (hasMenu()) {
            <ion-menu-button menu="appMenu" aria-label="Menu" />
          }
        </ion-buttons>
        <ion-title role="heading" aria-level="1">
          <ng-content select="[title]">{{ heading() }}</ng-content>
        </ion-title>
        <ion-buttons slot="end"><ng-content /></ion-buttons>
      </ion-toolbar>
      <ng-content select="[below]" />
    </ion-header>
  `,
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonMenuButton, IonTitle, IonToolbar],
})
export class PageHeader {
  protected readonly navigator = inject(Navigator);
  readonly heading = input.required<string>();
  /** In a dialog a cross closes it: the page answers to `closed`. */
  readonly dialog = input(false);
  /** Public pages have no menu. */
  readonly hasMenu = input(true);
  readonly closed = output();
  /** Known when the page is made: pages above it come and go. */
  protected readonly canGoBack = this.navigator.canGoBack();

  constructor() {
    addIcons({ arrowBack, close });
  }
}
