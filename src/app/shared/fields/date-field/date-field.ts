import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { formatDay } from '../../../core/local-date';
import { OverlayStack } from '../../../core/navigation/overlay-stack';
import { LaterToolkit } from '../../../core/platform/later-toolkit';
import { Restart } from '../../../core/restart';
import { ScreenWidth } from '../../../core/screen-width';
import { TranslatePipe } from '../../../core/text/texts';
import { ChosenField } from '../text-field/chosen-field';
import { Failed } from '../text-field/failed';

/**
 * A day, chosen in a calendar. Its field holds "YYYY-MM-DD", a day of the local calendar, or an empty text.
 * @example <date-field label="Data fim das vendas" [field]="form.endSale" [min]="today" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'date-field',
  templateUrl: '../text-field/chosen-field.html',
  styleUrls: ['../text-field/chosen-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class DateField extends ChosenField<string | null> {
  override readonly placeholder = input<string | undefined>('dd/mm/aaaa');
  protected override readonly icon = 'calendar-outline';
  private readonly restart = inject(Restart);
  private readonly overlays = inject(OverlayStack);
  private readonly toolkit = inject(LaterToolkit);
  private readonly narrow = inject(ScreenWidth).narrow;
  /** The first day that can be chosen. */
  readonly min = input<string>();
  /** The last one. */
  readonly max = input<string>();

  readonly text = computed(() => formatDay(this.state().value()));

  constructor() {
    super();
    addIcons({ calendarOutline });
  }

  protected async choose(event: Event): Promise<void> {
    try {
      const day = await this.askDay(event);
      if (day) {
        this.state().value.set(day);
      }
    } catch {
      this.restart.offer('Não foi possível abrir o calendário.');
    }
  }

  private async askDay(event: Event): Promise<string | undefined> {
    // the calendar is heavy, and most visits to a form don't need it
    const { Calendar: component } = await import('./calendar');
    const componentProps = { day: this.state().value() || undefined, min: this.min(), max: this.max() };
    const { modals, popovers } = await this.toolkit.load();
    const element = this.narrow()
      ? await modals.create({ component, componentProps, cssClass: 'fitted-modal' })
      : await popovers.create({ component, componentProps, event });
    element.style.setProperty('--width', '340px');
    const end = await this.overlays.present(element);
    return (await end()).data as string | undefined;
  }
}
