import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { PageHeader } from '../../shared/page-header/page-header';
import { Menu } from '../menu.service';

/** Stands in for a page that is still being built; as the landing page it also welcomes. */
@Component({
  selector: 'coming-soon',
  template: `
    <page-header [heading]="isHome ? 'Início' : 'Em construção'" />
    <ion-content class="ion-padding">
      <section>
        <img src="assets/img/logo.png" alt="" width="140" />
        @if (isHome) {
          <h1>Olá, {{ firstName }}!</h1>
          <p>Você está trabalhando em <strong>{{ menu.selectedStoreName() }}</strong>. Escolha no menu o que quer fazer.</p>
        } @else {
          <h1>Esta tela está quase pronta</h1>
          <p>Ela chega em uma das próximas versões.</p>
          <ion-button (click)="goToHome()">Ir para o início</ion-button>
        }
      </section>
    </ion-content>
  `,
  styles: `
    section {
      max-width: 420px;
      margin: 12vh auto 0;
      text-align: center;
    }
  `,
  imports: [IonButton, IonContent, PageHeader],
})
export class ComingSoon extends BasePage {
  protected readonly menu = inject(Menu);
  protected readonly isHome = ['Home', 'PlaceHome'].includes(this.navigator.activePage() ?? '');
  protected readonly firstName = this.userService.user()?.userCompleteName.split(' ')[0];

  ionViewDidEnter(): void {
    if (this.isHome) {
      const selected = this.userService.estabSelected() ?? this.userService.placeSelected();
      this.bus.publish(selected ? 'app:checkVersionNews' : 'user:showModalStores');
    }
  }
}
