/*
 * Shows and saves the scheduling rules of a store, one kind of order at a time. Entering the page,
 * or opening a tab not yet read, fetches that kind's settings; readRules turns them into the
 * form's model and, separately, into the baseline in read. On next, the rules are validated, and
 * save then merges what was changed against the baseline into a fresh copy from the server before
 * writing it. Reading has to come first: without rules for the kind, next does nothing. After a
 * save, editing decides between a message and the following page of the wizard.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { FormChanges } from '../../../../core/saving';
import { html } from '../../../../core/text/markup';
import type { OrderReservationConfigType } from '../../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../../services/order-reservation/order-reservation.service';
import { BookingAhead } from '../../../../shared/booking-ahead/booking-ahead';
import { faultScroller } from '../../../../shared/fields/fault-text';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../../shared/hint-box/retry-hint';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { SliderField } from '../../../../shared/fields/slider-field/slider-field';
import { TabBar } from '../../../../shared/tab-bar/tab-bar';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';
import { buildConfig, GeneralRules, readRules } from './general-rules';

type Kind = OrderReservationConfigType;

/** How far ahead orders are scheduled and when they are made, for delivery and pick-up apart. The first step of the set-up. */
@Component({
  selector: 'order-reservation-first-step-page',
  templateUrl: './first-step.html',
  styles: `
    h1 {
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
  `,
  imports: [BookingAhead, CardSection, HintBox, IonContent, PageHeader, PageSheet, RetryHint, SliderField, TabBar, WizardFooter],
})
export class OrderReservationFirstStep extends BasePage {
  private readonly orderReservationService = inject(OrderReservationService);
  readonly firstSetting = input(false);
  readonly type = input<Kind>();
  /**
   * Taken once, when the page is created, so its reads and writes all go to the same store.
   */
  private readonly storeId = this.userService.estabSelected()?.id as number;

  /**
   * Follows the type input but can be set by the tabs as well; without a type the page opens on
   * DELIVERY.
   */
  protected readonly kind = linkedSignal<Kind>(() => this.type() ?? 'DELIVERY');
  /** Each kind keeps what was typed while the other one shows. */
  private readonly rules = signal<Record<Kind, GeneralRules | undefined>>({ DELIVERY: undefined, TO_GO: undefined });
  /**
   * One form spans both kinds, so changing the tab just makes current pick another branch, and no
   * values have to be copied.
   */
  private readonly form = form(this.rules);
  /** As the form began. */
  private readonly read: Partial<Record<Kind, GeneralRules>> = {};
  /**
   * One for each kind, as the kinds are read and saved apart. The two fields named here make up
   * one period, such as 3 and DAYS.
   */
  private readonly changes = {
    DELIVERY: new FormChanges<GeneralRules>([['timeInAdvance', 'advancePeriod']]),
    TO_GO: new FormChanges<GeneralRules>([['timeInAdvance', 'advancePeriod']]),
  };
  protected readonly current = computed(() => this.form[this.kind()]);
  protected readonly failed = signal(false);
  /** Told below the question that was not answered. */
  protected readonly fault = signal<string | undefined>(undefined);
  private readonly scrollToFault = faultScroller();

  protected readonly kindName = computed(() => this.texts.translate(`ORDER_RESERVATION.${this.kind()}`));
  /** A kind whose set-up isn't finished goes on with it, also when the page was opened as an editor. */
  protected readonly editing = computed(() => !this.firstSetting() && this.rules()[this.kind()]?.status === 'ACTIVE');
  protected readonly heading = computed(() => (this.editing() ? 'Agendamento de pedidos' : `Configuração ${this.kindName()}`));
  /**
   * The const values keep their literal types, so a chosen tab can be passed on as a Kind without
   * a cast.
   */
  protected readonly tabs = [
    { value: 'DELIVERY' as const, title: 'Delivery' },
    { value: 'TO_GO' as const, title: 'Retirar no local' },
  ];
  protected readonly hints = {
    queue: html`Seu pedido agendado mudará para a aba <b>"Na fila"</b> quando estiver faltando este tempo. Considere esse tempo como o <b>tempo mínimo de preparo</b> para que possa ser entregue no horário agendado.`,
    window: html`Esse é o intervalo de tempo que será mostrado para seu cliente para o pedido ser entregue dentro do horário agendado. <b>Ex: 20:00h - 20:30h</b>`,
  };

  /**
   * Ionic calls this whenever the page is about to show, also on the way back from a later step.
   * The current kind is then read again, and the server's values replace what its form held.
   */
  ionViewWillEnter(): void {
    void this.getReservationConfig();
  }

  protected async getReservationConfig(): Promise<boolean> {
    // Held before the wait, so that the answer is filed under the kind it was asked for, whatever
    // the tab is by then.
    const kind = this.kind();
    const read = await this.attemptRead(async () => {
      const received = await this.orderReservationService.getReservationConfig(this.storeId, kind);
      this.show(kind, readRules(received));
      // Converted a second time so that the baseline is an object of its own, apart from the one
      // in the form's model.
      this.read[kind] = readRules(received);
    }, 'OrderReservationFirstStep');
    this.failed.set(!read);
    return read;
  }

  private show(kind: Kind, shown: GeneralRules): void {
    this.rules.update((rules) => ({ ...rules, [kind]: shown }));
  }

  protected async onSegmentChanged(kind: Kind): Promise<void> {
    const previous = this.kind();
    this.kind.set(kind);
    // The kind has to be set before this, as getReservationConfig asks for the current one. A kind
    // already read is not fetched again, which would overwrite what was typed. If the read fails,
    // the tab goes back, since there would be no rules to show.
    if (!this.rules()[kind] && !(await this.getReservationConfig())) {
      this.kind.set(previous);
    }
  }

  private isValid({ minimumAdvanceTime, timeToStartOrder, timeInAdvance, advancePeriod }: GeneralRules): boolean {
    // Hours are compared with minutes here. With 1 hour, 60 < 60 is false and a queue time of 60
    // passes; a queue time of 90 needs at least 2 hours.
    if (60 * minimumAdvanceTime < timeToStartOrder) {
      const message =
        'Tempo de antecedência mínima não pode ser menor que o tempo configurado para o pedido ir para a fila de pedidos.';
      void this.showOKAlert('Atenção', message);
      return false;
    }
    // A period of 0 counts as unanswered, just like null. Once both parts are there, the fault
    // text is cleared again.
    const lacksTime = !timeInAdvance || !advancePeriod;
    this.fault.set(lacksTime ? 'Informe o período de que deseja liberar seus clientes fazerem um agendamento' : undefined);
    if (lacksTime) {
      this.showToast(this.fault() as string);
      this.scrollToFault();
    }
    return !lacksTime;
  }

  protected async next(): Promise<void> {
    const kind = this.kind();
    const rules = this.rules()[kind];
    // The order matters: rules that fail the check are not sent, and a save that yields false,
    // because the merged rules don't go together, keeps the user on the page as well.
    if (!rules || !this.isValid(rules) || !(await this.attempt(() => this.save(kind, rules), 'OrderReservationFirstStep'))) {
      return;
    }
    if (this.editing()) {
      this.showToast('Configurações salvas com sucesso!');
    } else if (kind === 'DELIVERY') {
      // A set-up goes through both kinds: DELIVERY opens this same page again for TO_GO, and TO_GO
      // leads to the second step.
      await this.moveOn(() => this.navigator.push('OrderReservationFirstStep', { firstSetting: true, type: 'TO_GO' }));
    } else {
      await this.moveOn(() => this.navigator.push('OrderReservationSecondStep', { firstSetting: true }));
    }
  }

  /** What wasn't changed here stays as a colleague has set it meanwhile. Yields false when that doesn't go with what was. */
  private save(kind: Kind, rules: GeneralRules): Promise<boolean> {
    return this.changes[kind].save(this.read[kind] ?? rules, rules, async (changes) => {
      // also for a new kind: an earlier attempt may have arrived and only its answer not
      const stored = readRules(await this.orderReservationService.getReservationConfig(this.storeId, kind));
      // The changes made here win over the stored values, field by field. If the queue time was
      // raised to 120 here while a colleague lowered the minimum from 2 hours to 1, the merged
      // rules hold 60 against 120 and are refused below, though each edit was valid by itself.
      const merged = { ...stored, ...changes };
      this.show(kind, merged);
      // Set before the check and the write, so that after a refusal or a failed request the next
      // attempt compares with what the server holds now.
      this.read[kind] = stored;
      if (!this.isValid(merged)) {
        return false;
      }
      const config = buildConfig(merged, this.storeId, kind);
      // The id comes from the fresh read, so settings that were created in the meantime are
      // updated and not created twice.
      await (config.id
        ? this.orderReservationService.updateReservationConfig(config)
        : this.orderReservationService.createReservationConfig(config));
      // Reached once the write has succeeded; from here on the saved values are the baseline.
      this.read[kind] = merged;
      return true;
    });
  }
}
