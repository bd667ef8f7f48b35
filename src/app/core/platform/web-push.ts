/*
 * Connects the app to OneSignal's page script. `start` loads the script, waits until it hands over
 * its object, initialises it and only then keeps it in `script`. The other methods go through that
 * field, so before `start` has finished they pass nothing on and raise no error. Subscribing takes
 * two steps, the app's own prompt and then the opt-in, which depends on the browser's permission.
 */
import { Injectable } from '@angular/core';
import { Environment } from '../settings';
import { loadScript } from './load-script';
import { PUSH_TAGS, PushService } from './push-service';

/** The part of the service's script that is used. */
export interface PushScript {
  init(options: object): Promise<void>;
  login(externalUserId: string): Promise<void>;
  logout(): Promise<void>;
  Slidedown: { promptPush(): Promise<void> };
  Notifications: {
    permission: boolean;
    addEventListener(
      event: 'foregroundWillDisplay',
      listener: (event: { notification: { additionalData?: object } }) => void,
    ): void;
  };
  User: {
    addTag(name: string, value: string): void;
    removeTags(names: string[]): void;
    PushSubscription: { optIn(): Promise<void>; optOut(): Promise<void> };
  };
}

/**
 * A queue on the page: callbacks pushed here are run by the loaded script, which passes itself in.
 */
declare global {
  interface Window {
    OneSignalDeferred?: ((script: PushScript) => void)[];
  }
}

/**
 * A scope holds one service worker registration, so a folder of its own keeps this worker from
 * replacing one registered for the root. It has no leading slash; `scope` adds it.
 */
const WORKER_FOLDER = 'push/onesignal/';
const ACTION_MESSAGE = 'Gostaríamos de notificar você sobre pagamentos, novos pedidos, novidades e atualizações.';
const ACCEPT = 'Aceitar';
const CANCEL = 'Não, obrigado';

const options = () => ({
  appId: Environment.push.webAppId,
  serviceWorkerParam: { scope: `/${WORKER_FOLDER}` },
  serviceWorkerPath: `${WORKER_FOLDER}OneSignalSDKWorker.js`,
  autoRegister: false,
  autoResubscribe: true,
  welcomeNotification: { disable: true },
  persistNotification: false,
  notificationClickHandlerAction: 'focus',
  promptOptions: {
    siteName: 'Tavimor',
    actionMessage: ACTION_MESSAGE,
    exampleNotificationTitle: 'Você recebeu um novo pedido!',
    exampleNotificationMessage: 'Pedido #12, verifique na aba de novos pedidos',
    exampleNotificationCaption: 'Recomendado para uma melhor experiência',
    acceptButtonText: ACCEPT,
    cancelButtonText: CANCEL,
    // the prompt that slides in reads its texts here
    slidedown: {
      prompts: [
        { type: 'push', autoPrompt: false, text: { actionMessage: ACTION_MESSAGE, acceptButton: ACCEPT, cancelButton: CANCEL } },
      ],
    },
  },
});

/** Push notifications of desktop browsers. */
@Injectable({ providedIn: 'root' })
export class WebPush implements PushService {
  /**
   * Undefined until `init` has succeeded; a failed load leaves it so.
   */
  private script?: PushScript;
  /**
   * Set on the first `subscribe` and not reset by `logOut`, so the prompt is asked for at most
   * once per page load.
   */
  private prompted = false;

  /** Called once. @param receive hears what each notification is about that is shown while the app is open */
  async start(receive: (pushType: string | undefined) => void): Promise<void> {
    await loadScript(Environment.push.script);
    // `??=` keeps a queue that is already on the page, with the callbacks waiting in it.
    const script = await new Promise<PushScript>((ready) => (window.OneSignalDeferred ??= []).push(ready));
    await script.init(options());
    // A notification without additional data still reaches `receive`, with undefined as its type.
    script.Notifications.addEventListener('foregroundWillDisplay', ({ notification }) =>
      receive((notification.additionalData as { pushType?: string } | undefined)?.pushType),
    );
    this.script = script;
  }

  async logIn(externalUserId: string): Promise<void> {
    await this.script?.login(externalUserId);
  }

  sendAuthority(code: string): void {
    this.script?.User.addTag('authority', code);
  }

  /**
   * The prompt isn't awaited, so the permission checked below is the one held at this moment, not
   * the outcome of the prompt.
   */
  async subscribe(): Promise<void> {
    if (!this.prompted) {
      this.prompted = true;
      this.script?.Slidedown.promptPush().catch(() => undefined);
    }
    // without a permission this would open the browser's own question over the prompt
    if (this.script?.Notifications.permission) {
      await this.script.User.PushSubscription.optIn();
    }
  }

  async logOut(): Promise<void> {
    await this.script?.logout();
    this.script?.User.removeTags(PUSH_TAGS);
    await this.script?.User.PushSubscription.optOut();
  }
}
