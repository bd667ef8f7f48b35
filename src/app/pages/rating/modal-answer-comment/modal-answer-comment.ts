/*
 * Sends one answer to a customer's rating and tells the opener whether its list may be out of
 * date. A submit checks the text, passes it on with the ids of the rating, the user and the order,
 * and closes with true on success. After a failed attempt the dialog stays open for another try.
 */
import { Component, input, inject, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { formatDay } from '../../../core/local-date';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { CustomerRating } from '../../../services/rating/rating';
import { RatingService } from '../../../services/rating/rating.service';
import { NoteField } from '../../../shared/fields/note-field/note-field';
import { CancelButton } from '../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { RatingStars } from '../../../shared/rating-stars/rating-stars';

/** Answers a customer's comment, for everybody to read. Hands back whether the ratings are to be read again. */
@Component({
  selector: 'page-modal-answer-comment',
  templateUrl: './modal-answer-comment.html',
  styleUrl: './modal-answer-comment.css',
  imports: [CancelButton, CardSection, IonButton, IonContent, NoteField, PageFooter, PageHeader, PageSheet, RatingStars],
})
export class ModalAnswerComment extends BasePage<true> {
  static readonly dialog: DialogLook = { dismissible: false };
  static readonly accepts = requires('rating');
  private readonly service = inject(RatingService);
  readonly rating = input.required<CustomerRating>();
  /**
   * Blank text counts as missing: three spaces trim to an empty string and are refused. Trimming
   * serves the check alone; the answer is sent as typed.
   */
  protected readonly form = form(signal({ answer: '' }), (path) =>
    validate(path.answer, ({ value }) => (value().trim() ? undefined : { kind: 'required', message: 'GENERAL.MANDATORY_FIELD' })),
  );
  protected readonly formSubmit = signal(false);
  protected readonly formatDay = formatDay;
  /** An answer whose confirmation got lost may stand there all the same. */
  private mayBeSaved = false;

  constructor() {
    super();
    // Going back runs through dismiss as well, so the result isn't lost on that way out.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  protected dismiss(): Promise<void> {
    // false becomes undefined, so leaving before anything was sent hands back no result.
    return this.close(this.mayBeSaved || undefined);
  }

  protected async answerComment(): Promise<void> {
    const answer = this.form.answer().value();
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      this.showToast('Por favor, responda o comentário');
      return;
    }
    const { id, orderId } = this.rating();
    const userId = this.userService.user()?.userId as number;
    // Has to be set before the request goes out: if the reply gets lost, a later dismiss still
    // reports true and the opener knows to read again.
    this.mayBeSaved = true;
    if (await this.attempt(() => this.service.answerComment(id, userId, orderId, answer), 'ModalAnswerComment')) {
      this.showToast('Comentário respondido com sucesso.');
      await this.close(true);
    }
  }
}
