/*
 * Shows the day and name of one special date and swaps them for a form when they are to be
 * changed. It does not store anything: `save` emits the checked values and leaves the form open,
 * and the arrival of another `config` object closes it. The parent therefore has to pass new
 * settings after a successful save, and a failed one keeps the typed values.
 */
import { Component, inject, input, linkedSignal, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { formatDay } from '../../../../core/local-date';
import { Notices } from '../../../../core/notices/notices';
import { TranslatePipe } from '../../../../core/text/texts';
import type { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { CancelButton } from '../../../../shared/page-footer/cancel-button';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import {
  findSpecialDateFault,
  readSpecialDate,
  SpecialDateFields,
  SpecialDateForm,
  specialDateRules,
} from './special-date-fields';

/** Which day the settings are for; it can be changed here. New settings end the editing. */
@Component({
  selector: 'special-date-card',
  template: `
    @if (isEditing()) {
      <card-section>
        <special-date-fields [form]="form" [submitted]="submitted()" />
        <div class="buttons">
          <cancel-button (pressed)="reset()" />
          <ion-button (click)="save()">{{ 'GENERAL.SAVE' | translate }}</ion-button>
        </div>
      </card-section>
    } @else {
      <card-section [heading]="formatDay(config().specialDate)">
        <ion-button end fill="clear" (click)="isEditing.set(true)">{{ 'GENERAL.EDIT' | translate }}</ion-button>
        <p>{{ config().name }}</p>
      </card-section>
    }
  `,
  styles: `
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
    .buttons {
      display: flex;
      justify-content: flex-end;
      gap: var(--space-s);
    }
  `,
  imports: [CancelButton, CardSection, IonButton, SpecialDateFields, TranslatePipe],
})
export class SpecialDateCard {
  private readonly notices = inject(Notices);
  readonly config = input.required<ReservationSettings>();
  readonly saved = output<SpecialDateForm>();
  /**
   * Can be set by hand, but falls back to false whenever `config` becomes another object.
   */
  protected readonly isEditing = linkedSignal({ source: this.config, computation: () => false });
  /**
   * The form writes to this copy and not to the input. New settings replace it, along with
   * anything typed.
   */
  private readonly edited = linkedSignal(() => readSpecialDate(this.config()));
  protected readonly form = form(this.edited, specialDateRules);
  protected readonly submitted = signal(false);
  protected readonly formatDay = formatDay;

  protected save(): void {
    // Comes before the check, so that the fields learn of the attempt while the toast names the
    // first fault.
    this.submitted.set(true);
    const fault = findSpecialDateFault(this.form);
    if (fault) {
      this.notices.showToast(fault);
    } else {
      this.saved.emit(this.form().value());
    }
  }

  protected reset(): void {
    // Has to be set explicitly: `config` is unchanged on cancelling, so the linked signal would
    // keep the typed values. Clearing `submitted` lets the form open afresh the next time.
    this.edited.set(readSpecialDate(this.config()));
    this.submitted.set(false);
    this.isEditing.set(false);
  }
}
