import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { ManagerInfo } from '../../../services/payment-account/bank-account-details';
import { CardSection } from '../../../shared/page-sheet/card-section';

/** Who answers for the account, in short. */
@Component({
  selector: 'manager-card',
  template: `
    <card-section heading="Representante legal">
      @if (manager().name) {
        <ion-button end fill="outline" size="small" (click)="edit.emit()">Atualizar</ion-button>
      }
      @if (manager().name; as name) {
        <p>
          <b>{{ name }}</b>
          <span>{{ manager().cellPhone }}</span>
          @if (address(); as text) {
            <span>{{ text }}</span>
          } @else {
            <span class="missing">Dados incompletos</span>
          }
        </p>
      } @else {
        <p>Para começar, precisamos dos dados do Representante Legal</p>
        <ion-button (click)="edit.emit()">Adicionar</ion-button>
      }
    </card-section>
  `,
  styles: `
    p {
      display: grid;
      gap: var(--space-xs);
      margin: 0;
      overflow-wrap: anywhere;
    }
    .missing {
      color: var(--red);
    }
    ion-button:not([end]) {
      justify-self: start;
    }
  `,
  imports: [CardSection, IonButton],
})
export class ManagerCard {
  readonly manager = input.required<ManagerInfo>();
  readonly edit = output();
  protected readonly address = computed(() => {
    const { address } = this.manager();
    return address.street && address.getShortAddress();
  });
}
