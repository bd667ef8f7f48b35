/*
 * Sets a fixed explanation above a month calendar and ties the calendar to one `OpenDays`, which
 * supplies the days and takes each tap through `toggle`; a saved change shows once that object has
 * read the month again, as the card keeps no state.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { CardSection } from '../page-sheet/card-section';
import { MonthCalendar } from './month-calendar';
import type { OpenDays } from './open-days';

/**
 * Explains and shows the days that a store opens and blocks.
 * @example <open-days-card intro="Receba reservas apenas quando puder atender seus clientes." legend="Possui reservas" [days]="days" />
 */
@Component({
  selector: 'open-days-card',
  template: `
    <card-section heading="Disponibilidade">
      <p>
        {{ intro() }} Cancelamentos podem gerar frustrações e reclamações. Por isso mantenha seu
        <b>calendário atualizado, bloqueando dias</b>
        em que não irá poder atender, como por exemplo
        <b>feriados ou datas especiais.</b>
      </p>
      <p>
        Para sua comodidade, os dias configurados no
        <b>horário de funcionamento</b>
        se aplicam automaticamente e estarão bloqueados, ao menos que você desbloqueie.
      </p>
      <p>Para configurar seu calendário é simples! Basta selecionar um dia para bloquear ou desbloquear a agenda.</p>
      <month-calendar
        [month]="days()"
        [legend]="legend()"
        [specialDates]="specialDates()"
        (timeSelected)="days().toggle($event)"
      />
    </card-section>
  `,
  styles: `
    p {
      margin: 0;
    }
  `,
  imports: [CardSection, MonthCalendar],
})
export class OpenDaysCard {
  /**
   * Passed on as the calendar's `month`, which works because `OpenDays` extends `CalendarMonth`.
   */
  readonly days = input.required<OpenDays>();
  /** Why days are blocked. */
  readonly intro = input.required<string>();
  /**
   * The calendar also puts it, in lower case, into the name of a day with `hasReservations`.
   */
  readonly legend = input.required<string>();
  /**
   * Affects marking only: with or without it, a tap on a "SPECIAL_DATE" day saves "AVAILABLE".
   */
  readonly specialDates = input(false, { transform: booleanAttribute });
}
