/*
 * Shows a day as formatted text in a read-only input and changes it through a calendar that is
 * loaded on demand. A click leads to `openCalendar`, which guards against a second opening and
 * writes the result; `askDay` creates the overlay, a modal or a popover by screen width, and waits
 * until it is closed. The field's value stays the source of the shown text.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { formatDay } from '../../core/local-date';
import { OverlayStack } from '../../core/navigation/overlay-stack';
import { Notices } from '../../core/notices/notices';
import { ScreenWidth } from '../../core/screen-width';
import { TranslatePipe } from '../../core/text/texts';
import { FormField } from '../text-field/form-field';

/**
 * A day, chosen in a calendar. Its field holds "YYYY-MM-DD", a day of the local calendar, or an empty text.
 * @example <date-field label="Data fim das vendas" [field]="form.endSale" [min]="today" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'date-field',
  template: `
    <ion-input
      fill="outline"
      labelPlacement="floating"
      readonly
      [label]="label() | translate"
      [placeholder]="placeholder() ?? 'dd/mm/aaaa'"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="text()"
      [class.ion-invalid]="failed()"
      [class.ion-touched]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (click)="openCalendar($event)"
    >
      <ion-button
        slot="end"
        fill="clear"
        type="button"
        [disabled]="state().disabled()"
        [attr.aria-label]="'Escolher no calendário: ' + (label() | translate)"
      >
        <ion-icon slot="icon-only" name="calendar-outline" aria-hidden="true" />
      </ion-button>
    </ion-input>
  `,
  styleUrl: '../text-field/form-field.css',
  imports: [IonButton, IonIcon, IonInput, TranslatePipe],
})
export class DateField extends FormField<string | null> {
  private readonly notices = inject(Notices);
  private readonly overlays = inject(OverlayStack);
  private readonly modals = inject(ModalController);
  private readonly popovers = inject(PopoverController);
  private readonly narrow = inject(ScreenWidth).below(769);
  /** The first day that can be chosen. */
  readonly min = input<string>();

  protected readonly text = computed(() => formatDay(this.state().value()));
  /**
   * True from the click until the calendar is closed or has failed. No template reads it, so it
   * needn't be a signal.
   */
  private open = false;

  constructor() {
    super();
    addIcons({ calendarOutline });
  }

  protected async openCalendar(event: Event): Promise<void> {
    // The click handler sits on the input as a whole, so the disabled state has to be checked here
    // as well.
    if (this.open || this.state().disabled()) {
      return;
    }
    // Set before the first `await`: a second click while the calendar is still loading would
    // otherwise open another one.
    this.open = true;
    try {
      const day = await this.askDay(event);
      // Closing without a day gives undefined, and the field keeps what it had.
      if (day) {
        this.state().value.set(day);
      }
      // Also after closing without a choice, as if a typed field had been left. A calendar that
      // failed to open skips this.
      this.state().markAsTouched();
    } catch {
      // Reached when the calendar's code can't be fetched, but also when creating or presenting
      // the overlay fails.
      this.notices.showToast('Não foi possível abrir o calendário. Verifique sua conexão e tente novamente.');
    } finally {
      // Runs in every case; without it one failure would keep the calendar shut for as long as the
      // field lives.
      this.open = false;
    }
  }

  private async askDay(event: Event): Promise<string | undefined> {
    // the calendar is heavy, and most visits to a form don't need it
    const { Calendar: component } = await import('./calendar');
    // An empty text or null becomes undefined, so the calendar gets either a day or none.
    const componentProps = { day: this.state().value() || undefined, min: this.min() };
    // The width is read at each opening. The popover takes the click event to place itself at the
    // field; the modal needs no such anchor.
    const element = this.narrow()
      ? await this.modals.create({ component, componentProps, cssClass: 'fitted-modal' })
      : await this.popovers.create({ component, componentProps, event });
    element.style.setProperty('--width', '340px');
    this.overlays.add({ element, kind: 'page' });
    await element.present();
    // Settles when the overlay has gone, which keeps `openCalendar` waiting, and its guard up, for
    // as long as the calendar shows.
    return (await element.onDidDismiss<string>()).data;
  }
}
