/*
 * Sums up the account's manager in a card and asks the parent to open the editing. Without a name
 * it invites the user to add the data; with one it shows name, phone and address, or a notice that
 * data are missing. Nothing is changed here: both buttons emit the same `edit`.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { ManagerInfo } from '../../../services/payment-account/bank-account-details';
import { CardSection } from '../../../shared/page-sheet/card-section';

/** Who answers for the account, in short. */
@Component({
  selector: 'manager-card',
  template: `
    <card-section heading="Representante legal">
      <div>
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
          <ion-button fill="outline" size="small" (click)="edit.emit()">Atualizar</ion-button>
        } @else {
          <p>Para começar, precisamos dos dados do Representante Legal</p>
          <ion-button (click)="edit.emit()">Adicionar</ion-button>
        }
      </div>
    </card-section>
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: var(--space-m);
    }
    p {
      display: grid;
      gap: var(--space-xs);
      margin: 0;
      overflow-wrap: anywhere;
    }
    .missing {
      color: var(--red);
    }
  `,
  imports: [CardSection, IonButton],
})
export class ManagerCard {
  readonly manager = input.required<ManagerInfo>();
  readonly edit = output();
  /**
   * The street decides: without one the result is falsy and the template shows the notice instead.
   * The address has to be an instance with its method, as plain JSON would lack `getShortAddress`.
   */
  protected readonly address = computed(() => {
    const { address } = this.manager();
    return address.street && address.getShortAddress();
  });
}
