/*
 * Shows two swipeable lists of ratings, one for the store and one for its products, with tabs that
 * follow. The slide signal is the shared state: choosing a tab and swiping both end in show, which
 * moves it and has that slide's list load if it has no rows yet. Without a selected store no list
 * is rendered.
 */
import { Component, computed, signal, viewChildren } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { SwipeViews } from '../../shared/swipe-views/swipe-views';
import { Tab, TabBar } from '../../shared/tab-bar/tab-bar';
import { RatingList } from './rating-list/rating-list';

/**
 * The order here sets the slide numbers: ESTABLISHMENT is 0 and PRODUCT is 1.
 */
const SEGMENTS = ['ESTABLISHMENT', 'PRODUCT'] as const;
type Segment = (typeof SEGMENTS)[number];

/** What customers think of the store and of its products. */
@Component({
  selector: 'rating-page',
  template: `
    <page-header heading="Avaliações">
      <tab-bar below [tabs]="tabs" [selected]="segment()" (selectedChange)="show(segments.indexOf($event))" />
    </page-header>
    <swipe-views [index]="slide()" (indexChange)="show($event)">
      @for (type of segments; track type) {
        <ion-content>
          @if (storeId) {
            <page-sheet wide><rating-list [type]="type" [storeId]="storeId" /></page-sheet>
          }
        </ion-content>
      }
    </swipe-views>
  `,
  imports: [IonContent, PageHeader, PageSheet, RatingList, SwipeViews, TabBar],
})
export class Rating extends BasePage {
  /**
   * Read once, when the page is created, and not followed afterwards.
   */
  protected readonly storeId = this.userService.estabSelected()?.id;
  protected readonly segments = SEGMENTS;
  protected readonly tabs: Tab<Segment>[] = [
    { value: 'ESTABLISHMENT', title: 'Estabelecimento' },
    { value: 'PRODUCT', title: 'Produtos' },
  ];
  protected readonly slide = signal(0);
  protected readonly segment = computed(() => SEGMENTS[this.slide()]);
  private readonly lists = viewChildren(RatingList);

  ionViewWillEnter(): void {
    // Entering again leaves loaded rows alone, but tries once more where there are none.
    this.show(this.slide());
  }

  protected show(slide: number): void {
    this.slide.set(slide);
    // The lists come in the order of SEGMENTS, so the slide number finds the right one; without a
    // store there is none to call.
    this.lists()[slide]?.loadMissing();
  }
}
