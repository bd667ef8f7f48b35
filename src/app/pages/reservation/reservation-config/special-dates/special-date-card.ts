import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { formatDay } from '../../../../core/local-date';
import { TranslatePipe } from '../../../../core/text/texts';
import type { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { CancelButton } from '../../../../shared/page-footer/cancel-button';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { SpecialDateFields, SpecialDateForm, specialDateRules } from './special-date-fields';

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
  readonly config = input.required<ReservationSettings>();
  readonly saved = output<SpecialDateForm>();
  protected readonly isEditing = linkedSignal({ source: this.config, computation: () => false });
  private readonly edited = linkedSignal<SpecialDateForm>(() => this.read());
  protected readonly form = form(this.edited, specialDateRules);
  protected readonly submitted = signal(false);
  protected readonly formatDay = formatDay;

  private read(): SpecialDateForm {
    return { name: this.config().name ?? '', specialDate: this.config().specialDate ?? '' };
  }

  protected save(): void {
    this.submitted.set(true);
    this.saved.emit(this.form().value());
  }

  protected reset(): void {
    this.edited.set(this.read());
    this.submitted.set(false);
    this.isEditing.set(false);
  }
}
