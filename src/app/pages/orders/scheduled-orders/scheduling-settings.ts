import { inject, Injectable } from '@angular/core';
import { latest } from '../../../core/latest';
import { PopoverOption } from '../../../core/model/popover-option';
import { Navigator } from '../../../core/navigation/navigator';
import type { PageName } from '../../../core/navigation/page-names';
import { UserService } from '../../../core/session/user.service';
import type {
  OrderReservationConfig,
  OrderReservationConfigType,
} from '../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../services/order-reservation/order-reservation.service';

/** How a store takes scheduled orders, as far as it is set. */
export interface ReservationConfigs {
  delivery?: OrderReservationConfig;
  takeaway?: OrderReservationConfig;
}

/** The settings of scheduled orders beside the board: read when first needed, and after a visit to their pages. */
@Injectable()
export class SchedulingSettings {
  private readonly reservations = inject(OrderReservationService);
  private readonly navigator = inject(Navigator);
  private readonly store = inject(UserService).estabSelected();
  private outdated = false;

  /** Those that can't be read stay as they were until the next visit: the screen does without. */
  readonly configs = latest(async (): Promise<ReservationConfigs> => {
    const known = this.configs.value();
    this.outdated = false;
    const read = (type: OrderReservationConfigType, former?: OrderReservationConfig) =>
      this.reservations.getReservationConfig(this.store?.id as number, type).catch(() => {
        this.outdated = true;
        return former;
      });
    return { delivery: await read('DELIVERY', known?.delivery), takeaway: await read('TO_GO', known?.takeaway) };
  });

  refresh(): void {
    if (this.outdated) {
      void this.configs.load();
    }
  }

  /** A place has none. */
  loadMissing(): void {
    const { delivery, takeaway } = this.configs.value() ?? {};
    if (this.store && (this.outdated || !delivery || !takeaway)) {
      void this.configs.load();
    }
  }

  async choosePage(event: Event): Promise<void> {
    const actionOptions: PopoverOption<PageName>[] = [
      new PopoverOption('OrderReservationFirstStep', 'Configurações gerais'),
      new PopoverOption('OrderReservationSecondStep', 'Horários e quantidade de pedidos'),
      new PopoverOption('OrderReservationThirdStep', 'Disponibilidade'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen) {
      this.outdated = chosen.id === 'OrderReservationFirstStep';
      await this.navigator.push(chosen.id, { reservationConfig: this.configs.value()?.delivery, firstSetting: false });
    }
  }
}
