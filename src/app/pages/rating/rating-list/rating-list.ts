/*
 * Searches and pages through one store's ratings of one type and offers actions on them. Nothing
 * loads on construction: loadMissing or a search hands the chosen status to the paged list, whose
 * read callback builds the filter and asks the service. Answering a rating runs the search again
 * when the dialog reports that something may have changed.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { NgTemplateOutlet } from '@angular/common';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ellipsisVertical, listOutline, search, star, starOutline } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { formatDay } from '../../../core/local-date';
import { PopoverOption } from '../../../core/model/popover-option';
import { Navigator } from '../../../core/navigation/navigator';
import { pagedList } from '../../../core/paged-list';
import { ScreenWidth } from '../../../core/screen-width';
import { TranslatePipe } from '../../../core/text/texts';
import { CustomerRating, RatingFilter, RatingStatusChoice } from '../../../services/rating/rating';
import { RatingService } from '../../../services/rating/rating.service';
import { ChoiceField } from '../../../shared/fields/choice-field/choice-field';
import { IconButton } from '../../../shared/icon-button/icon-button';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { ListPager } from '../../../shared/list-faces/list-pager';
import { orderOpener } from '../../../shared/order/order-opener';
import { Tooltip } from '../../../shared/tooltip/tooltip';

type StatusId = RatingStatusChoice['id'];

/** The ratings of the store, or those of its products, by how they stand with moderation. */
@Component({
  selector: 'rating-list',
  templateUrl: './rating-list.html',
  styleUrl: './rating-list.css',
  imports: [ChoiceField, IconButton, IonButton, IonIcon, ListFaces, ListPager, NgTemplateOutlet, Tooltip, TranslatePipe],
})
export class RatingList {
  private readonly service = inject(RatingService);
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly openOrder = orderOpener('Rating');
  protected readonly narrow = inject(ScreenWidth).narrow;
  readonly type = input.required<'ESTABLISHMENT' | 'PRODUCT'>();
  readonly storeId = input.required<number>();

  /** Counts with the next search only. */
  protected readonly filter = form(signal<{ statusId: StatusId }>({ statusId: 'ALL' }));
  /**
   * The filter made here only supplies the choices and is then dropped, so its 0 and PRODUCT never
   * reach a request.
   */
  protected readonly statuses = new RatingFilter(0, 'PRODUCT')
    .getFilterStatus()
    .map(({ id, description }) => new PopoverOption<StatusId>(id, description));

  protected readonly list = pagedList({
    // The status arrives as an argument, while store and type are read from the inputs at call
    // time; required inputs can't be read while the fields are still being set up. The count is
    // asked for with page 1 only.
    read: async (page, size, statusId: StatusId) => {
      const filter = Object.assign(new RatingFilter(this.storeId(), this.type()), { statusId, count: page === 1 });
      const { ratings, count } = await this.service.getRatings(filter, page, size);
      return { rows: ratings, total: count };
    },
    onError: (error) => this.attempts.treatError(error, 'Rating'),
  });
  protected readonly formatDay = formatDay;
  /**
   * 4.5 becomes '4,5', 5 stays '5' and undefined gives '0'.
   */
  protected readonly formatStar = (stars = 0): string => String(stars).replace('.', ',');

  constructor() {
    addIcons({ ellipsisVertical, listOutline, search, star, starOutline });
  }

  loadMissing(): void {
    // An empty array is truthy, so a search that found nothing counts as loaded and isn't repeated
    // here.
    if (!this.list.rows()) {
      this.search();
    }
  }

  protected search(): void {
    void this.list.load(this.filter.statusId().value());
  }

  protected seeOrder({ orderId }: CustomerRating): void {
    void this.openOrder(orderId);
  }

  protected async showOptions(rating: CustomerRating, event: Event): Promise<void> {
    // The menu has a single option, so a truthy result can only mean that one, and its id needn't
    // be compared.
    if (await this.navigator.choose(event, { actionOptions: [new PopoverOption(3, 'Ver pedido')] })) {
      this.seeOrder(rating);
    }
  }

  protected async answer(rating: CustomerRating): Promise<void> {
    // The dialog hands back true once an answer was sent, even if the attempt failed, and
    // undefined when it was left before that.
    if (await this.navigator.openModal('ModalAnswerComment', { rating })) {
      this.search();
    }
  }
}
