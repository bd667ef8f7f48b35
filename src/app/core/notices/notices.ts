import { inject, Injectable } from '@angular/core';
import type { AlertButton, AlertInput } from '@ionic/angular';
import { ToastController } from '@ionic/angular/toast-controller';
import { OverlayStack } from '../navigation/overlay-stack';
import { LaterToolkit } from '../platform/later-toolkit';
import { Markup } from '../text/markup';
import { TextParams, Texts } from '../text/texts';
import { showToast } from './toasts';

export interface ToastRequest {
  message: string | Markup;
  params?: TextParams;
  /** Milliseconds; without one the toast stays until it is closed. */
  duration?: number;
  /** Above the page's buttons unless told otherwise (see `findPlace`). */
  position?: 'top' | 'bottom';
  /** The text of a close button, with what it does. */
  close?: { text: string; action: () => unknown };
  /** What "Depois" does, beside the close button. */
  putOff?: () => unknown;
}

/** What a question's fields hold: texts by their names, the chosen value of a radio list, a list for checkboxes. */
export type Answer = Record<string, string> | string | string[] | undefined;

export interface Question<A extends Answer = Answer> {
  title?: string;
  /** A key or plain text (values in `params` are escaped), or markup of our own. */
  message?: string | Markup;
  params?: TextParams;
  inputs?: AlertInput[];
  /** "Cancelar" unless told otherwise. */
  cancel?: string;
  /** "Confirmar" unless told otherwise. */
  accept?: string;
  /** The accepting button warns of what can't be undone. */
  danger?: boolean;
  backdropDismiss?: boolean;
  cssClass?: string;
  /** The alert stays open while it runs, and after it when it yields false. */
  action?: (answer: A) => unknown;
  /** The action starts once the alert is closed. */
  closeFirst?: boolean;
}

/** Toasts and alerts. All texts are looked up in the language file; texts from outside can't become markup. */
@Injectable({ providedIn: 'root' })
export class Notices {
  private readonly toolkit = inject(LaterToolkit);
  private readonly toasts = inject(ToastController);
  private readonly overlays = inject(OverlayStack);
  private readonly texts = inject(Texts);

  showToast(message: string | Markup, duration?: number, params?: TextParams): void {
    void this.openToast({ message, duration: duration || 4000, params });
  }

  async openToast({ message, params, duration, position, close, putOff }: ToastRequest): Promise<void> {
    const toast = await this.toasts.create({
      message: this.texts.toHtml(message, params),
      duration,
      layout: putOff && 'stacked',
      buttons: [putOff && { text: 'Depois', action: putOff }, close]
        .filter((button) => button !== undefined)
        .map(({ text, action }) => ({ text, handler: () => void action() })),
    });
    await showToast(toast, position);
  }

  showOKAlert(title?: string, message?: string | Markup, cssClass?: string, event?: Event): Promise<void> {
    event?.stopPropagation();
    return this.openAlert(title, message, [{ text: 'OK' }], { cssClass, stays: true });
  }

  /**
   * Asks, and yields the answer once the action has succeeded; nothing when the user cancels.
   * Pages ask through `BasePage.confirm`, which also shows the action's failures.
   */
  async ask<A extends Answer = Answer>(question: Question<A>): Promise<{ answer: A } | undefined> {
    const { title, message, params, inputs, action, closeFirst, cssClass, backdropDismiss } = question;
    let accepted: { answer: A } | undefined;
    const accept = async (answer: A) => {
      if (!closeFirst && (await action?.(answer)) === false) {
        return false;
      }
      accepted = { answer };
      return true;
    };
    const buttons: AlertButton[] = [
      { text: question.cancel ?? 'Cancelar', role: 'cancel' },
      { text: question.accept ?? 'Confirmar', role: question.danger ? 'destructive' : undefined, handler: accept },
    ];
    await this.openAlert(title, message, buttons, { params, inputs, cssClass, backdropDismiss });
    if (accepted && closeFirst && (await action?.(accepted.answer)) === false) {
      return undefined;
    }
    return accepted;
  }

  /** An alert with its own buttons; completes when it is closed, or at once when the same one is just appearing. A step back or Escape counts as its cancelling button. */
  async openAlert(
    title: string | undefined,
    message: string | Markup | undefined,
    buttons: AlertButton[],
    options: { params?: TextParams; inputs?: AlertInput[]; cssClass?: string; backdropDismiss?: boolean; stays?: boolean } = {},
  ): Promise<void> {
    const { params, inputs = [], cssClass, backdropDismiss = false, stays } = options;
    const content = {
      header: this.texts.translate(title || 'UNKNOWN', params),
      message: this.texts.toHtml(message || 'UNKNOWN', params),
    };
    const { alerts } = (await this.toolkit.load().catch(() => undefined)) ?? {};
    if (!alerts) {
      // only in the first moments of a console whose connection went
      this.showToast('Não foi possível abrir a mensagem. Verifique sua conexão e tente novamente.');
      return;
    }
    const create = async () => {
      const alert = await alerts.create({
        ...content,
        inputs,
        cssClass,
        backdropDismiss,
        buttons: buttons.map((button) => ({ ...button, text: this.texts.translate(button.text) })),
      });
      // the toolkit itself only lets Escape close what a tap beside it closes too
      alert.addEventListener('keydown', ({ key }) => {
        if (key === 'Escape' && !backdropDismiss) {
          void alert.dismiss(undefined, 'back');
        }
      });
      return alert;
    };
    const end = await this.overlays.presentOnce(`alert ${content.header} ${content.message}`, create, stays);
    if ((await end?.())?.role === 'back') {
      void buttons.find(({ role }) => role === 'cancel')?.handler?.(undefined);
    }
  }
}
