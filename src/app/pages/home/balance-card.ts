/*
 * Shows one labelled amount with a picture and reports taps through two outputs, opened and
 * explained. It holds no state and decides nothing itself: the parent supplies the amount and says
 * whether it is low. An undefined amount shows as a dash, whereas 0 is formatted as money.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { formatMoney } from '../../core/text/plain';

/** An amount of the store's money; a tap anywhere but on the question opens the page about it. */
@Component({
  selector: 'balance-card',
  template: `
    <img [src]="'assets/img/' + picture() + '.png'" alt="" width="40" height="40" />
    <div class="text">
      <button type="button" (click)="opened.emit()">{{ label() }}</button>
      <strong [class.low]="low()">{{ amount() === undefined ? '–' : formatMoney(amount()) }}</strong>
    </div>
    <ion-button class="about" fill="clear" size="small" [aria-label]="'Sobre: ' + label()" (click)="explained.emit($event)">
      <ion-icon slot="icon-only" name="information-circle-outline" aria-hidden="true" />
    </ion-button>
    <ion-icon name="chevron-forward" aria-hidden="true" />
    @if (low()) {
      <small>Coloque créditos para utilizar serviços como envio de SMS.</small>
    }
  `,
  styleUrl: './balance-card.css',
  imports: [IonButton, IonIcon],
})
export class BalanceCard {
  /** The name of a picture among the assets. */
  readonly picture = input.required<string>();
  readonly label = input.required<string>();
  /** Not known without one. */
  readonly amount = input<number>();
  /**
   * Marks the amount and adds the advice to buy credits, whose wording fits only the message
   * wallet.
   */
  readonly low = input(false);
  readonly opened = output();
  /**
   * Carries the click event along, so that the listener can hand it to the hint it opens.
   */
  readonly explained = output<Event>();
  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ chevronForward, informationCircleOutline });
  }
}
