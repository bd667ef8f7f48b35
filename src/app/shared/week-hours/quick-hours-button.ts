/*
 * Draws a button that only reports its press; the page around it opens the set-up. Above a width
 * of 768 the words stand beside the icon, and as the width is read as a signal, the layout follows
 * when it changes. The `aria-label` names the button at either width.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { settingsOutline } from 'ionicons/icons';
import { ScreenWidth } from '../../core/screen-width';

/**
 * Leads to the quick set-up of a week's hours; an icon alone on phones.
 * @example <card-heading title text="Horários"><quick-hours-button (pressed)="showModalConfigHours()" /></card-heading>
 */
@Component({
  selector: 'quick-hours-button',
  template: `
    <ion-button fill="clear" type="button" aria-label="configuração rápida" (click)="pressed.emit()">
      <ion-icon [slot]="wide() > 768 ? 'start' : 'icon-only'" name="settings-outline" aria-hidden="true" />
      @if (wide() > 768) {
        configuração rápida
      }
    </ion-button>
  `,
  styles: `
    :host {
      flex: none;
    }
    ion-button {
      margin: 0;
    }
  `,
  imports: [IonButton, IonIcon],
})
export class QuickHoursButton {
  protected readonly wide = inject(ScreenWidth).width;
  readonly pressed = output();

  constructor() {
    // The template asks for this icon by its name, `settings-outline`, so it has to be registered
    // first.
    addIcons({ settingsOutline });
  }
}
