import { Component, ElementRef, inject, Injector, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addCircleOutline, trashOutline } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';
import { newSchedule, Schedule } from '../../services/business-hour/business-hour';
import { focusField } from '../focus-field';
import { TimeField } from '../fields/time-field/time-field';

/**
 * The one or two spans of a day, under `scheduleRules`.
 * @example <schedule-fields name="Domingo" [schedules]="form.schedules" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'schedule-fields',
  templateUrl: './schedule-fields.html',
  styleUrl: './schedule-fields.css',
  imports: [IonButton, IonIcon, TimeField, TranslatePipe],
})
export class ScheduleFields {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  readonly schedules = input.required<FieldTree<Schedule[]>>();
  /** Whose times they are, for screen readers. */
  readonly name = input.required<string>();
  readonly submitted = input(false);

  constructor() {
    addIcons({ addCircleOutline, trashOutline });
  }

  protected addSchedule(): void {
    this.schedules()().value.update((spans) => [...spans, newSchedule()]);
    this.focusLast();
  }

  protected deleteSchedule(): void {
    this.schedules()().value.update((spans) => spans.slice(0, -1));
    this.focusLast();
  }

  /** The pressed button is gone: the keyboard goes on at the last span. */
  private focusLast(): void {
    focusField(this.injector, () => this.host.querySelector('.span:last-of-type'));
  }
}
