/*
 * Explains what the notifications are for before the subscription starts. `ok` begins the
 * subscription and then leaves through `dismiss`; the other button goes to `dismiss` directly and
 * doesn't touch push. Neither tells the opener which was pressed, since `close` receives only the
 * host element.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigator } from '../../core/navigation/navigator';
import { NativePush } from '../../core/platform/native-push';
import { PageSheet } from '../../shared/page-sheet/page-sheet';

/** Invites to allow push notifications; the phone's own question follows. */
@Component({
  selector: 'modal-notification-permission-page',
  template: `
    <ion-content>
      <page-sheet centered>
        <section>
          <img src="assets/img/notification_color.svg" alt="" width="200" height="150" />
          <h1>Permitir notificações</h1>
          <p>Enviamos notificações para você sobre pagamentos, avaliações e novidades.</p>
          <ion-button expand="block" (click)="ok()">Permitir</ion-button>
          <ion-button expand="block" fill="clear" size="small" color="medium" (click)="dismiss()">agora não</ion-button>
        </section>
      </page-sheet>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: rgb(43 34 27 / 50%);
    }
    section {
      width: 100%;
      max-width: 320px;
      padding: var(--space-l);
      border-radius: var(--radius-l);
      background: var(--surface);
      box-shadow: var(--shadow-2);
      text-align: center;
    }
    h1 {
      margin: var(--space-s) 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
    p {
      margin: 0 0 var(--space-m);
      line-height: 1.5;
    }
  `,
  imports: [IonButton, IonContent, PageSheet],
})
export class ModalNotificationPermission {
  private readonly navigator = inject(Navigator);
  private readonly push = inject(NativePush);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /**
   * Starts the subscription and closes at once, without waiting for its outcome, so the invitation
   * doesn't stay open while the question is pending. The `catch` absorbs a rejected subscription,
   * which would otherwise end as an unhandled rejection.
   */
  protected ok(): void {
    // the answer is the phone's to keep; browsers have no such question
    this.push.subscribe().catch(() => undefined);
    this.dismiss();
  }

  protected dismiss(): void {
    // This class has no `close` of its own, so it names itself to the navigator by its host
    // element.
    void this.navigator.close(this.host.nativeElement);
  }
}
