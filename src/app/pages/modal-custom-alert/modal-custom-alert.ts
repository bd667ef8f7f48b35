/*
 * Draws a dialog from a single `model`: each picture, text or button appears only when its part of
 * the model is set. The WhatsApp and negative buttons go through methods here that act first and
 * then close, while the positive one calls the opener's function straight from the template and
 * leaves the closing to it.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoWhatsapp } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { type DialogLook, requires } from '../../core/navigation/page-contracts';
import { MarkupPipe, TranslatePipe } from '../../core/text/texts';
import type { CustomAlertModel } from './custom-alert-model';

/**
 * Explains something at more length than an alert does, with up to three buttons.
 * @example void this.navigator.openModal('ModalCustomAlert', { model: { title, description, positiveLabel: 'Ok', positiveAction } });
 */
@Component({
  selector: 'page-modal-custom-alert',
  template: `
    @let alert = model();
    @if (alert.image; as image) {
      <img alt="" [src]="image" />
    }
    @if (alert.icon; as icon) {
      <ion-icon class="icon" aria-hidden="true" [class]="icon.color" [name]="icon.name" />
    }
    @if (alert.title; as title) {
      <h1>{{ title | translate }}</h1>
    }
    @if (alert.description; as description) {
      <div class="description" [innerHTML]="description | markup"></div>
    }
    @if (alert.whatsAppData; as whatsApp) {
      <ion-button color="success" (click)="sendWhatsApp()">
        <ion-icon slot="start" name="logo-whatsapp" aria-hidden="true" />
        {{ whatsApp.whatsAppButtonLabel | translate }}
      </ion-button>
    }
    @if (alert.positiveLabel; as label) {
      <ion-button fill="clear" (click)="alert.positiveAction?.()">{{ label | translate }}</ion-button>
    }
    @if (alert.negativeLabel; as label) {
      <ion-button class="negative" fill="clear" color="dark" (click)="negativeAction()">{{ label | translate }}</ion-button>
    }
  `,
  styleUrl: './modal-custom-alert.css',
  imports: [IonButton, IonIcon, MarkupPipe, TranslatePipe],
})
export class ModalCustomAlert extends BasePage {
  /**
   * Only the WhatsApp and negative buttons close the dialog from this class, so a model with just
   * a positive button needs an action that closes it.
   */
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false, cssClass: 'no-shadow-modal' };
  static readonly accepts = requires('model');
  readonly model = input<CustomAlertModel>({});

  constructor() {
    super();
    addIcons({ logoWhatsapp });
  }

  protected async negativeAction(): Promise<void> {
    // The action is optional: a negative button without one simply closes the dialog. An action
    // that returns normally has run before the closing starts.
    this.model().negativeAction?.();
    await this.close();
  }

  protected async sendWhatsApp(): Promise<void> {
    // The button shows only when `whatsAppData` is set; the defaults satisfy the types for a model
    // without it.
    const { number = '', text = '' } = this.model().whatsAppData ?? {};
    this.openWhatsApp(number, text);
    await this.close();
  }
}
