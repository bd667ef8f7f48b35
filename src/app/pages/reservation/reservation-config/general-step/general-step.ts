/*
 * Edits the general rules of a store's default settings or of a special date, and saves them
 * before moving on. The form is filled from reservationConfig; going on checks the answers, sends
 * them and writes the result back into reservationConfig. A record that already exists is changed,
 * otherwise one is created and its id is kept for the next save. Which page follows depends on
 * that stored result, compared with the types remembered when the settings were first read.
 */
import { Component, computed, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { FirstSave, FormChanges } from '../../../../core/saving';
import { html } from '../../../../core/text/markup';
import { TranslatePipe } from '../../../../core/text/texts';
import { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { BookingAhead } from '../../../../shared/booking-ahead/booking-ahead';
import { CounterField } from '../../../../shared/fields/counter-field/counter-field';
import { HelpButton } from '../../../../shared/help-button/help-button';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { NoteField } from '../../../../shared/fields/note-field/note-field';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardHeading } from '../../../../shared/page-sheet/card-heading';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { RadioField } from '../../../../shared/fields/radio-field/radio-field';
import { SliderField } from '../../../../shared/fields/slider-field/slider-field';
import { TextField } from '../../../../shared/fields/text-field/text-field';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';
import { hoursPageOf } from '../settings-steps';
import { WizardStep } from '../wizard-step';
import { GeneralRules, readRules } from './general-rules';
import { PeopleLimits } from './people-limits';

/**
 * Ends the sentence that goOn begins with the type that was changed.
 */
const REVIEW = 'precisamos que revise suas configurações de horários e lugares.';

/** What holds for all reservations of a store, or of a special date. The first step of the set-up. */
@Component({
  selector: 'general-step-page',
  templateUrl: './general-step.html',
  styleUrl: './general-step.css',
  imports: [
    BookingAhead,
    CardHeading,
    CardSection,
    CounterField,
    HelpButton,
    HintBox,
    IonContent,
    ListFaces,
    NoteField,
    PageHeader,
    PageSheet,
    PeopleLimits,
    RadioField,
    SliderField,
    TextField,
    TranslatePipe,
    WizardFooter,
  ],
})
export class GeneralStep extends WizardStep {
  /**
   * Leads to the charge step after saving even if the settings already have an id, and is handed
   * on to that step.
   */
  readonly firstSetting = input(false);
  /** The settings given are new ones, which no server knows yet. */
  readonly isNewSpecialDate = input(false);

  /**
   * Starts with the defaults of readRules, so that each control exists before prepareView puts in
   * the real values.
   */
  protected readonly form = form(signal(readRules()));
  protected readonly isDefault = computed(() => this.reservationConfig().configType === 'DEFAULT');
  /**
   * Set by the first attempt to go on and not reset here: missing stays silent until then and
   * follows the answers live from then on.
   */
  private readonly submitted = signal(false);
  /** What was not answered though somebody wanted to go on. */
  protected readonly missing = computed(() => {
    const { timeInAdvance, advancePeriod, automaticallyApprove } = this.form().value();
    // a special date has no say in how far ahead one may book
    const lacksTime = this.isDefault() && (!timeInAdvance || !advancePeriod);
    // An approval of false is an answer, so null alone is reported; a time of 0 counts as not
    // given.
    const isAsked = this.submitted();
    return {
      ahead: isAsked && lacksTime ? 'Informe o período de que deseja liberar seus clientes fazerem uma reserva' : undefined,
      approval:
        isAsked && automaticallyApprove === null ? 'Defina se deseja aceitar as reservas automaticamente ou manual' : undefined,
    };
  });
  /** As first read: what was set up since then belongs to these. */
  private original?: Pick<GeneralRules, 'reservationType' | 'periodType'>;
  /**
   * Groups fields that depend on each other: a time means little without its period, and the
   * manual flag little without its limit.
   */
  private readonly changes = new FormChanges<GeneralRules>([
    ['timeInAdvance', 'advancePeriod'],
    ['minApprovalLimit', 'approvalLimit', 'manualIfLimitOver'],
  ]);
  /**
   * Name and date are what a special date can be recognised by while it has no id.
   */
  private readonly firstSave = new FirstSave<ReservationSettings>(({ name, specialDate }) => [name, specialDate]);

  protected readonly types = [
    { value: 'PEOPLE' as const, text: 'Por quantidade de pessoas' },
    { value: 'TABLE' as const, text: 'Por mesa' },
  ];
  protected readonly periodTypes = [
    {
      value: 'PERIOD' as const,
      text: html`Por período<br /><small><b>Gestão simplificada</b>. Você define um período e a quantidade de lugares, e o sistema irá apresentar os horários possíveis com base no intervalo de tempo abaixo.</small>`,
    },
    {
      value: 'HOUR' as const,
      text: html`Customizado<br /><small>Você cadastra os horários e lugares para cada horário disponível para reserva.</small>`,
    },
  ];
  /**
   * The values are real booleans, because the check for an answer compares with null and a false
   * must pass it.
   */
  protected readonly approvals = [
    { value: true, text: 'Sim, seu cliente receberá a confirmação na hora' },
    { value: false, text: 'Não, desejo aprovar manualmente' },
  ];
  protected readonly hints = {
    hours: html`<b>Obs:</b> Os horários e quantidade de lugares são configurados em outra etapa.`,
    approval: html`<b>Dica:</b> Aprovar manualmente ajuda você a se <b>organizar</b> para receber melhor os seus clientes, porém você pode <b>perder reservas</b> de última hora caso demore para aprovar a reserva.`,
    note: 'Por exemplo, você pode dar alguma orientação específica sobre as políticas da casa. Essa informação irá aparecer para seu cliente no momento da reserva.',
    specialNote: html`<b>Importante</b>: A observação para data especial substituirá a observação geral, se houver. Caso tenha alguma observação importante, inclua-a aqui também.`,
  };

  /** Opened by its address, it edits the store's own settings. */
  protected override isComplete(): boolean {
    // Nothing has to be handed in, since readSettings fetches the store's settings where none with
    // an id are held.
    return true;
  }

  protected override async readSettings(): Promise<ReservationSettings> {
    const held = this.reservationConfig();
    if (held.id) {
      return super.readSettings();
    }
    // A new special date keeps what it was given, as there is nothing to fetch for it. Without
    // this case the store's own settings would take its place and be edited instead.
    return this.isNewSpecialDate()
      ? held
      : ((await this.reservationService.getReservationConfig(this.storeId, true)) as ReservationSettings);
  }

  protected prepareView(): void {
    const settings = this.reservationConfig();
    this.form().value.set(readRules(settings));
    // Assigned once: a later run, after a save has replaced the config, must not move the point
    // that goOn compares with.
    this.original ??= settings;
  }

  protected explainSeatLimit(): void {
    void this.showOKAlert('', 'TABLE_RESERVATION.LIMIT_SEATS');
  }

  private isValid(): boolean {
    // Has to come first, since missing reports nothing before it. As a computed value, missing
    // already reflects this on the next line.
    this.submitted.set(true);
    // One fault is told at a time, the booking period before the approval.
    const fault = this.missing().ahead ?? this.missing().approval;
    if (fault) {
      this.showToast(fault);
      this.scrollToFault();
    }
    return !fault;
  }

  protected async next(): Promise<void> {
    const settings = this.reservationConfig();
    const rules = this.form().value();
    if (!this.isValid()) {
      return;
    }
    // Judged by the settings held before the save; the saved ones carry an id and would no longer
    // look new.
    const isNew = !settings.id;
    // The result is set inside the attempt, so a save that throws leaves reservationConfig as it
    // was, and the page does not move on with unsaved rules.
    if (await this.attempt(async () => this.reservationConfig.set(await this.save(settings, rules)), 'GeneralStep')) {
      await this.goOn(isNew);
    }
  }

  private save(settings: ReservationSettings, rules: GeneralRules): Promise<ReservationSettings> {
    // The held settings pass through readRules as well, so that both sides have the same defaults:
    // a missing approvalLimit is 0 in each and does not look like a change.
    return this.changes.save(readRules(settings), rules, (changes) => this.send(settings, rules, changes));
  }

  private async send(
    settings: ReservationSettings,
    rules: GeneralRules,
    changes: Partial<GeneralRules>,
  ): Promise<ReservationSettings> {
    // the store's settings may exist by now: made in another window, or by an attempt whose answer got lost
    const known = settings.id ?? (this.isDefault() ? await this.findDefaultId() : undefined);
    if (known) {
      // The changes were worked out against the held settings. If these have no id, the record
      // found may hold other values, so it gets all the rules and not just the differences.
      return this.reservationService.changeReservationConfig(known, settings.id ? changes : rules);
    }
    // Laid over a new object, so that the settings the page holds stay untouched if creating them
    // fails.
    const created = Object.assign(new ReservationSettings(settings), changes);
    // If creating the default settings yields no id, it is looked up, as later saves need it to
    // change this record.
    const id = this.isDefault()
      ? ((await this.reservationService.saveReservationConfig(created)) ?? (await this.findDefaultId()))
      : await this.createSpecialDate(created);
    return new ReservationSettings({ ...created, id });
  }

  private async findDefaultId(): Promise<number | undefined> {
    // Yields undefined where no settings are found, which sends the caller on to creating them.
    return (await this.reservationService.getReservationConfig(this.storeId))?.id;
  }

  private createSpecialDate(settings: ReservationSettings): Promise<number> {
    return this.firstSave.store(
      settings,
      () => this.reservationService.getSpecialDates(this.storeId),
      async (id) => {
        // Without an id the date is created. With one, the existing record is overwritten and its
        // id returned, so that trying again does not add a second date.
        if (!id) {
          return this.reservationService.saveReservationConfig(settings);
        }
        await this.reservationService.updateReservationConfig(new ReservationSettings({ ...settings, id }));
        return id;
      },
    );
  }

  private async goOn(isNew: boolean): Promise<void> {
    const config = this.reservationConfig();
    const otherType = config.reservationType !== this.original?.reservationType;
    // Comes before the comparison of types, so a first set-up goes to the charge step without the
    // notice about hours, whatever type was chosen.
    if (isNew || this.firstSetting()) {
      await this.moveOn(() => this.navigator.push('ChargeReservationStep', { config, firstSetting: this.firstSetting() }));
    } else if (otherType || config.periodType !== this.original?.periodType) {
      // Not awaited, so the next page opens without waiting for the notice to be closed. If both
      // types changed, the text names the reservation type.
      void this.showOKAlert('Configuração necessária', `Ao alterar o tipo ${otherType ? 'da reserva' : 'do período'}, ${REVIEW}`);
      await this.moveOn(() => this.navigator.push(hoursPageOf(config), { config }));
    } else {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.leave('ReservationConfig'));
    }
  }
}
