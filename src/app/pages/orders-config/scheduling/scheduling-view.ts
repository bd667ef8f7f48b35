/*
 * Holds the two switches for scheduled orders and opens the pages that set up the details. The
 * switches start from the user's selected store, are ticked locally and reach the server when
 * updateOrderReservationParams runs; send then merges the changes into freshly read flags and
 * makes the result the new baseline. Separately, the deliveries' config is loaded the first time
 * the view is shown, and again when an event asks for it; its status tells how far the set-up is.
 */
import { Component, computed, DestroyRef, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Attempts } from '../../../core/attempts';
import { EventBus } from '../../../core/event-bus';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { pageList } from '../../../core/page-list';
import { FormChanges } from '../../../core/saving';
import type { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { MarkupPipe, TranslatePipe } from '../../../core/text/texts';
import { OrderReservationConfig } from '../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../services/order-reservation/order-reservation.service';
import { HelpButton } from '../../../shared/help-button/help-button';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { StepRow } from '../../../shared/step-row/step-row';
import { ParamService } from '../../../services/param/param.service';

/**
 * The type of the switches, the flags that are read and the params that are written all derive
 * from this list.
 */
const KEYS = ['ALLOW_ORDER_RESERVATION', 'ALLOW_ONLY_ORDER_RESERVATION'] as const;
type Switches = Record<(typeof KEYS)[number], boolean>;

/** Whether customers may schedule orders, and the way to the steps that say how. */
@Component({
  selector: 'scheduling-view',
  templateUrl: './scheduling-view.html',
  styleUrl: './scheduling-view.css',
  imports: [CardSection, HelpButton, HintBox, IonButton, IonCheckbox, MarkupPipe, RetryHint, StepRow, TranslatePipe],
})
export class SchedulingView {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly users = inject(UserService);
  private readonly params = inject(ParamService);
  private readonly orderReservationService = inject(OrderReservationService);
  readonly store = input.required<Establishment>();
  /** Whether its segment is on screen. */
  readonly shown = input.required<boolean>();

  /** Known with the signed-in user's store; what was ticked since stays until the store is read again. */
  protected readonly switches = linkedSignal(() => this.store() && this.readSwitches());
  /**
   * The baseline that switches is compared with on saving. Both start anew when the store input
   * changes; reading store here is what creates that dependency, as readSwitches looks at the user
   * untracked.
   */
  private readonly read = linkedSignal(() => this.store() && this.readSwitches());
  private readonly changes = new FormChanges<Switches>();
  protected readonly allowed = computed(() => this.switches().ALLOW_ORDER_RESERVATION);

  /** The deliveries' settings stand for all. */
  protected readonly config = pageList(
    async () =>
      (await this.orderReservationService.getReservationConfig(this.store().id as number, 'DELIVERY')) ??
      new OrderReservationConfig({ storeId: this.store().id, status: 'DRAFT' }),
    () => this.notices.showToast('Erro ao carregar as configurações'),
  );
  /**
   * Undefined until the config is loaded. A store without settings gets DRAFT, from the config
   * that the loader builds in place of a missing one.
   */
  protected readonly status = computed(() => this.config.value()?.status);

  protected readonly about = html`Com o agendamento de pedidos, sua loja fica disponível <b>24 horas por dia</b>, permitindo seu cliente agendar um pedido conforme datas e horários configurados.`;
  protected readonly setUpNotice =
    'Para começar a aceitar pedidos agendados, é preciso primeiro realizar algumas configurações, é rápido!';
  protected readonly onlyHint = html`Ao habilitar essa opção, seu cliente só poderá realizar pedidos agendados conforme sua configuração.`;
  /**
   * Kept const so that the page names are literal types, from which configOrderReservationStep
   * takes its parameter type.
   */
  protected readonly steps = [
    {
      page: 'OrderReservationFirstStep',
      title: 'Configurações gerais',
      text: 'Altere configurações como tempo de antecedência para um agendamento.',
    },
    {
      page: 'OrderReservationSecondStep',
      title: 'Horários e quantidade de pedidos',
      text: 'Configure os horários para agendamento.',
    },
    {
      page: 'OrderReservationThirdStep',
      title: 'Disponibilidade',
      text: 'Mantenha seu calendário atualizado, bloqueando dias em que não poderá atender.',
    },
  ] as const;

  constructor() {
    // Loads even if a config is already there, unlike enter, because the event means that the one
    // held may be out of date.
    inject(EventBus).on('orders-config:reloadOrderReservationConfig', () => void this.config.load(), inject(DestroyRef));
    // Depends on shown alone. Without untracked, the config value read in enter would become a
    // dependency too, and each change of it would run the effect again.
    effect(() => {
      if (this.shown()) {
        untracked(() => this.enter());
      }
    });
  }

  /**
   * Checks shown itself, so a call while another segment is on screen loads nothing. After a
   * failed load there is still no value, and the next call tries again.
   */
  enter(): void {
    if (this.shown() && !this.config.value()) {
      void this.config.load();
    }
  }

  /**
   * A flag that is missing, or a user without a selected store, counts as switched off.
   */
  private readSwitches(): Switches {
    const { allowOrderReservation, allowOnlyOrderReservation } = untracked(this.users.estabSelected) ?? {};
    return { ALLOW_ORDER_RESERVATION: !!allowOrderReservation, ALLOW_ONLY_ORDER_RESERVATION: !!allowOnlyOrderReservation };
  }

  /**
   * Changes the ticks on screen and nothing else; the server hears of them in
   * updateOrderReservationParams.
   */
  protected change(changes: Partial<Switches>): void {
    this.switches.update((switches) => ({ ...switches, ...changes }));
  }

  protected async updateOrderReservationParams(): Promise<void> {
    // The baseline and the ticks are read when the work runs, not when it is defined.
    const save = () => this.changes.save(this.read(), this.switches(), (changes) => this.send(changes));
    if (await this.attempts.run(save, 'OrdersConfig')) {
      this.notices.showToast('Configurações do agendamento salvos com sucesso');
    }
  }

  /** A switch that wasn't changed here stays as a colleague has set it meanwhile. */
  private async send(changes: Partial<Switches>): Promise<void> {
    const referenceId = this.store().id as number;
    const stored = await this.params.getFlags(referenceId, KEYS);
    // If both flags were off, ALLOW_ORDER_RESERVATION was ticked here and a colleague has turned
    // on ALLOW_ONLY_ORDER_RESERVATION, both end up on. Both keys are then written, the unchanged
    // one with its stored value.
    const switches = { ...stored, ...changes };
    await this.params.updateParams(KEYS.map((key) => ({ referenceId, type: 'STORE', key, value: switches[key] })));
    // Done after the write, so a failed one leaves the ticks and the baseline as they were and the
    // same changes can be sent again.
    this.read.set(switches);
    this.switches.set(switches);
    // The selected store, from which readSwitches takes its flags, still has the old ones until
    // the user is loaded again. Coming last, a failure here leaves the saved values on screen.
    await this.users.loadUser(true);
  }

  protected async configOrderReservations(): Promise<void> {
    await this.updateOrderReservationParams();
    await this.navigator.push('OrderReservationFirstStep', { firstSetting: true });
  }

  /**
   * Opens a step as an editor instead of as part of the wizard. The first step still goes on with
   * the set-up if its kind isn't ACTIVE yet.
   */
  protected configOrderReservationStep(page: (typeof this.steps)[number]['page']): void {
    void this.navigator.push(page, { firstSetting: false });
  }
}
