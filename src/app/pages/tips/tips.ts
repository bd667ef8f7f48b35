/*
 * Lists the topics of tips, unfolds one at a time and opens the chosen article on its own page. A
 * single signal holds the key of the unfolded topic; taps change it, and analytics hears of the
 * visit and of each unfolding.
 */
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import { AppSettings } from '../../core/settings';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { scrollToUnfolded } from '../../shared/scroll-to-element';
import { tipTopics } from './articles/topics';

/** Topics of tips on selling and serving, each of which opens into its articles. */
@Component({
  selector: 'tips-page',
  templateUrl: './tips.html',
  styleUrls: ['../../shared/unfolding.css', './tips.css'],
  imports: [IonButton, IonContent, IonIcon, PageHeader, PageSheet],
})
export class Tips extends BasePage {
  protected readonly topics = tipTopics;
  /**
   * One key rather than a set: unfolding a second topic folds the first, and undefined means that
   * all are folded.
   */
  protected readonly selectedItem = signal<string | undefined>(undefined);

  constructor() {
    super();
    addIcons({ chevronDown, chevronForward });
    this.tell(AnalyticsEvent.SEE_TIPS, 'principal');
  }

  private tell(event: AnalyticsEvent, label: string): void {
    const store = this.userService.estabSelected();
    if (store) {
      this.analyticsService.event(event, store.tradeName, label);
    }
  }

  protected toogle(key: string): void {
    // A tap on the open topic only folds it, without scrolling or an event.
    if (this.selectedItem() === key) {
      this.selectedItem.set(undefined);
      return;
    }
    this.selectedItem.set(key);
    // Comes after the signal is set, as it is the unfolded topic that should be scrolled to.
    scrollToUnfolded(`item-${key}`);
    this.tell(AnalyticsEvent.SELECT_ITEM_TIPS, `item-${key}`);
  }

  protected openPage(page: string): void {
    void this.navigator.push('TipsItem', { page });
  }

  protected openBlogSite(): void {
    // Unlike the events sent through tell, this one needs no selected store.
    this.analyticsService.event(AnalyticsEvent.OPEN_SITE, 'Tips', AppSettings.WEBSITE.BLOG);
    this.openBrowser(AppSettings.WEBSITE.BLOG);
  }
}
