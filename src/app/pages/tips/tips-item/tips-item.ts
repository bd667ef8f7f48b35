/*
 * Shows the article named by the page input and reports to analytics that it was seen and whether
 * it was found useful. The blocks follow from the key alone, so a new key changes the content
 * without further steps.
 */
import { Component, computed, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { bulbOutline, thumbsDown, thumbsUp } from 'ionicons/icons';
import { AnalyticsEvent } from '../../../core/analytics';
import { BasePage } from '../../../core/base-page';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { ZoomPicture } from '../../../shared/zoom-picture/zoom-picture';
import { findArticle } from '../articles/topics';
import { Phrases } from './phrases';

/** One article of the tips. */
@Component({
  selector: 'tips-item',
  templateUrl: './tips-item.html',
  styleUrl: './tips-item.css',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PageSheet, Phrases, ZoomPicture],
})
export class TipsItem extends BasePage implements OnInit {
  /** Topic and article, joined by "?". */
  readonly page = input('principal');
  protected readonly isMain = computed(() => this.page().split('?')[0] === 'principal');
  /**
   * The default key, principal, matches no topic and gives an empty list, as does an unknown key.
   */
  protected readonly blocks = computed(() => findArticle(this.page())?.blocks ?? []);

  constructor() {
    super();
    addIcons({ bulbOutline, thumbsDown, thumbsUp });
  }

  ngOnInit(): void {
    // Not in the constructor, where the input would still hold its default and the event would
    // carry principal.
    this.tell(AnalyticsEvent.SEE_TIPS);
  }

  private tell(event: AnalyticsEvent): void {
    const store = this.userService.estabSelected();
    // Without a selected store no event goes out, but the thanks for a vote are still shown.
    if (store) {
      this.analyticsService.event(event, store.tradeName, this.page());
    }
  }

  protected selectTipAsUseful(useful: boolean): void {
    this.tell(useful ? AnalyticsEvent.SELECT_TIP_AS_USEFUL : AnalyticsEvent.SELECT_TIP_AS_USELESS);
    this.showToast('Obrigado pelo feedback!', 2000);
  }
}
