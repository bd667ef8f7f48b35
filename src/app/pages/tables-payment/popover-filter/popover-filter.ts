import { Component, inject, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { EventBus } from '../../../core/event-bus';
import { TablesPaymentFilters } from '../pending-payments';

/** Narrows the tables beneath it while it is open. */
@Component({
  selector: 'page-popover-filter',
  template: `
    <ion-checkbox justify="space-between" [checked]="filters().onlyPending" (ionChange)="updateFilters($event.detail.checked)">
      Somente pendentes
    </ion-checkbox>
  `,
  styles: `
    ion-checkbox {
      width: 100%;
      padding: 0 var(--space-m);
    }
    ion-checkbox::part(label) {
      margin-block: 14px;
    }
  `,
  imports: [IonCheckbox],
})
export class PopoverFilter {
  private readonly bus = inject(EventBus);
  readonly filters = input<TablesPaymentFilters>({ onlyPending: false });

  protected updateFilters(onlyPending: boolean): void {
    this.bus.publish('tables-filters:update', { ...this.filters(), onlyPending });
  }
}
