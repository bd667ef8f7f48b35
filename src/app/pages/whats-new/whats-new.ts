/*
 * Presents the news of the running version, written here as fixed texts, together with the notes
 * of earlier versions from the service. Both ways out, `dismiss` and `seeLater`, first store the
 * version in the local configuration and then close the page. The step back is routed to
 * `dismiss`, so it leaves the same mark.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { latest } from '../../core/latest';
import { html } from '../../core/text/markup';
import { ReleaseNotesService } from '../../services/help/release-notes.service';
import { PageFooter } from '../../shared/page-footer/page-footer';

/** The release notes. Closing them with a button or by a step back counts the version as seen on this device. */
@Component({
  selector: 'whats-new-page',
  templateUrl: './whats-new.html',
  styleUrl: './whats-new.css',
  imports: [IonButton, IonContent, PageFooter],
})
export class WhatsNew extends BasePage {
  /**
   * Keeps the dialog from being closed around `dismiss()`, which would leave the version unsaved.
   */
  static readonly dialog: DialogLook = { dismissible: false };
  readonly version = input<string>();
  /** Opened from anywhere but the menu, they can wait. */
  readonly from = input('Menu');
  private readonly notes = inject(ReleaseNotesService);
  /** Of the earlier versions; without them the running version's notes stand alone. */
  protected readonly orderReleaseNotes = latest(() => this.notes.getReleaseNotes());
  protected readonly news = [
    {
      title: 'Mínimo e máximo de pessoas por horário',
      description: 'Defina, ao lado de cada horário de reserva, quantas pessoas ele aceita, além dos limites gerais.',
    },
    {
      title: 'Preço da reserva na hora de criar',
      description: 'Ao criar uma reserva paga, você pode alterar o valor que já vem preenchido.',
    },
    {
      title: 'Relatório das reservas do dia',
      description:
        'Exporte as reservas do dia direto do Gestor de Reservas. O relatório por período está no final das estatísticas de reservas.',
    },
    { title: 'Melhorias e correções', description: 'Ajustes gerais para o seu dia a dia ficar mais simples.' },
  ];

  constructor() {
    super();
    // Not awaited: the fixed news can show before the earlier notes arrive, or without them.
    void this.orderReleaseNotes.load();
    const store = this.userService.estabSelected();
    // The event carries the store's name, so none is sent while no store is selected.
    if (store) {
      this.analyticsService.event(AnalyticsEvent.SEE_WHATS_NEWS, store.tradeName);
    }
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  protected async dismiss(): Promise<void> {
    // Saved before closing, so the version is already marked when the page goes away.
    this.save();
    await this.close();
  }

  /**
   * Putting the notes off counts as having seen them too. The hint about the menu comes once the
   * page has closed, so it doesn't lie over the notes.
   */
  protected async seeLater(): Promise<void> {
    await this.dismiss();
    await this.showOKAlert(
      'Veja mais tarde',
      html`Você pode conferir depois as novidades no menu em <b>Novidades da versão</b>.`,
    );
  }

  private save(): void {
    this.userService.updateLocalConfig({ lastLocalVersion: this.version() });
  }
}
