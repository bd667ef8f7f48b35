/*
 * Shows a date picker inside an overlay and ends that overlay with the day picked in it. The
 * inputs limit the choice and settle where the picker starts. OK and cancel meet in one closing
 * call, which hands a day or nothing to whoever opened the overlay.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { toDay } from '../../../core/local-date';
import { Navigator } from '../../../core/navigation/navigator';
import { CancelButton } from '../../page-footer/cancel-button';

/** What a date field opens: hands back the chosen day, "YYYY-MM-DD", or nothing. */
@Component({
  selector: 'date-calendar',
  template: `
    <ion-datetime #calendar presentation="date" locale="pt-BR" size="cover" [value]="start()" [min]="min()" [max]="max() ?? endOfYears">
      <ion-buttons slot="buttons">
        <cancel-button (pressed)="close()" />
        <ion-button type="button" color="primary" (click)="choose(calendar)">OK</ion-button>
      </ion-buttons>
    </ion-datetime>
  `,
  styles: `
    ion-datetime {
      --background: var(--surface);
      --wheel-fade-background-rgb: 255, 255, 255;
    }
  `,
  imports: [CancelButton, IonButton, IonButtons, IonDatetime],
})
export class Calendar {
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly day = input<string>();
  readonly min = input<string>();
  readonly max = input<string>();
  /** Without a last day the list of years ends with this year. */
  protected readonly endOfYears = `${new Date().getFullYear() + 10}-12-31`;

  /** The chosen day or today, or the nearest that can be chosen. */
  protected readonly start = computed(() => {
    const day = this.day() ?? (toDay(new Date()) as string);
    const [min, max] = [this.min() ?? day, this.max() ?? day];
    // Texts in "YYYY-MM-DD" form sort like the days they name. With day "2025-05-10" and min
    // "2025-06-01" it starts at min; a missing limit equals the day and changes nothing.
    return min > day ? min : max < day ? max : day;
  });

  protected async choose(calendar: IonDatetime): Promise<void> {
    // With buttons of our own in the slot, the picker's value takes over the selection only on
    // confirm, so it is read afterwards.
    await calendar.confirm();
    this.close(String(calendar.value).slice(0, 'YYYY-MM-DD'.length));
  }

  protected close(day?: string): void {
    void this.navigator.close(this.host.nativeElement, day);
  }
}
