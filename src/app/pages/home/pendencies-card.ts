/*
 * Lists the pendencies it is given, each with a button to resolve it and, if optional, one to
 * leave it out for now. It changes nothing itself: both buttons emit the pendency, and the parent
 * acts and supplies a new list. The id on its host element is the one the guided tour looks for in
 * its first step, so the two must change together.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircle, book, briefcase, calendar, cash, document, pin, qrCode, time } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';
import { StorePendency } from '../../services/store/store-pendency';
import { CardSection } from '../../shared/page-sheet/card-section';
import { RunningBar } from '../../shared/running-bar/running-bar';

/** What is left to set up before the store can be published. */
@Component({
  selector: 'pendencies-card',
  template: `
    <card-section>
      <h2 title>
        Pendências para publicar
        <span class="count">{{ pendencies().length }}</span>
      </h2>
      @if (loading()) {
        <running-bar />
      }
      <p>
        Para o correto funcionamento do seu estabelecimento, é necessário algumas configurações. Listamos aqui de forma simples,
        basta clicar em
        <b>resolver</b>
        para ir direto para a pendência.
      </p>
      <ul>
        @for (pendency of pendencies(); track pendency.pendingType.code) {
          @let type = pendency.pendingType;
          <li>
            <ion-icon [name]="type.icon ?? 'alert-circle'" aria-hidden="true" />
            <div class="text">
              <b [id]="'pendency-' + type.code">{{ type.title ?? type.code | translate }}</b>
              <small>{{ type.description | translate }}</small>
            </div>
            <div class="actions">
              <ion-button fill="outline" size="small" (click)="resolve.emit(pendency)">
                Resolver
                <span class="for-readers">{{ type.title ?? type.code | translate }}</span>
              </ion-button>
              @if (type.optional) {
                <button type="button" [attr.aria-describedby]="'pendency-' + type.code" (click)="ignore.emit(pendency)">
                  Não usar agora
                </button>
              }
            </div>
          </li>
        }
      </ul>
    </card-section>
  `,
  styleUrl: './pendencies-card.css',
  host: { id: 'card-pendencies' },
  imports: [CardSection, IonButton, IonIcon, RunningBar, TranslatePipe],
})
export class PendenciesCard {
  /**
   * Rows are tracked by the code of their type, which also forms the id that the ignore button
   * refers to, so a code should occur once in the list. A type without a title shows its code
   * through the translation, and one without an icon gets alert-circle.
   */
  readonly pendencies = input.required<readonly StorePendency[]>();
  /**
   * Adds a bar above the rows and leaves them usable, so a new reading doesn't empty the card.
   */
  readonly loading = input(false);
  readonly resolve = output<StorePendency>();
  /**
   * Offered only for types marked optional; the others can just be resolved.
   */
  readonly ignore = output<StorePendency>();

  constructor() {
    // Icons are found by name at runtime, so a type's icon must be among these. Ionicons also
    // registers camel-case names with hyphens, which is how alertCircle answers to alert-circle.
    // The name custom-table isn't one of its own and is mapped to the QR code here.
    addIcons({ alertCircle, book, briefcase, calendar, cash, 'custom-table': qrCode, document, pin, time });
  }
}
