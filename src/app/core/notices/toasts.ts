import type { ToastOptions } from '@ionic/angular';
import { lastPress } from '../platform/last-press';

/** Those on screen, and since when. */
const shown = new Map<HTMLIonToastElement, number>();

function dismissToasts(isOver: (toast: HTMLIonToastElement, since: number) => boolean): void {
  for (const [toast] of [...shown].filter((entry) => isOver(...entry))) {
    shown.delete(toast);
    void toast.dismiss();
  }
}

/**
 * Toasts go once something new follows a press: another toast, a page or a dialog. An error doesn't stay beside the
 * success of the next try. Those with a button stay until it is pressed, or their time is over.
 */
export const dismissOldToasts = (): void => dismissToasts((toast, since) => !toast.buttons?.length && since < lastPress());

/** The same one again takes the place of the first. */
export async function showToast(toast: HTMLIonToastElement, position?: 'top' | 'bottom'): Promise<void> {
  dismissOldToasts();
  dismissToasts(({ message }) => message === toast.message);
  Object.assign(toast, findPlace(position));
  toast.classList.toggle('with-button', !!toast.buttons?.length);
  shown.set(toast, Date.now());
  void toast.onWillDismiss().then(() => shown.delete(toast));
  await toast.present();
}

/**
 * A toast must not cover what is pressed next. It stands above the footer or floating button on screen, whichever is
 * higher, and above the toasts that are still there; over a question, where that leaves more room.
 */
function findPlace(wanted?: 'top' | 'bottom'): Pick<ToastOptions, 'position' | 'positionAnchor' | 'cssClass'> {
  const question = findShown('ion-alert:not(.overlay-hidden) .alert-wrapper').at(-1)?.getBoundingClientRect();
  const position = wanted ?? (question && question.top > innerHeight - question.bottom ? 'top' : 'bottom');
  const toasts = [...shown.keys()]
    .filter((toast) => toast.position === position)
    .flatMap((toast) => toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper') ?? []);
  if (position === 'top' || question) {
    const positionAnchor = toasts.at(-1);
    return { position, positionAnchor, cssClass: question ? 'over-question' : positionAnchor ? undefined : 'below-header' };
  }
  const dialog = document.querySelector('ion-modal:not(.overlay-hidden)');
  const top = (element: HTMLElement) => element.getBoundingClientRect().top;
  const [highest] = [...findShown('ion-footer, floating-add > ion-fab-button'), ...toasts].sort((a, b) => top(a) - top(b));
  return {
    position,
    positionAnchor: highest,
    cssClass: ['low', ...(dialog ? ['over-dialog'] : []), ...(highest ? [] : ['at-edge'])],
  };
}

/** What is `inert` lies beside the screen. */
function findShown(selector: string): HTMLElement[] {
  return [...document.querySelectorAll<HTMLElement>(selector)].filter(
    (element) => element.checkVisibility?.() && !element.closest('[inert]'),
  );
}
