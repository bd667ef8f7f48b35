/*
 * Lets the user choose between the store's hours and a week of the product's own, and saves that
 * together with the sale limits and the rest of the product. Becoming active starts the read,
 * which fills the hours form, sets the type and keeps the values as a baseline. A save checks the
 * input, reads the stored hours again, merges the edited days into them and stores the hours
 * before the product and its translations. The baseline moves along with each read and save, so
 * that the next save finds just the newer edits.
 */
import { Component, computed, DestroyRef, effect, inject, input, output, signal, untracked, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { addIcons } from 'ionicons';
import { settingsOutline } from 'ionicons/icons';
import { Attempts } from '../../../../../core/attempts';
import { Navigator } from '../../../../../core/navigation/navigator';
import { Notices } from '../../../../../core/notices/notices';
import { UserService } from '../../../../../core/session/user.service';
import { Status } from '../../../../../core/model/status';
import { FormChanges } from '../../../../../core/saving';
import { ScreenWidth } from '../../../../../core/screen-width';
import { Texts, TranslatePipe } from '../../../../../core/text/texts';
import { buildWeek } from '../../../../../services/business-hour/business-hour';
import { Product } from '../../../../../services/menu/product';
import { ProductService } from '../../../../../services/menu/product.service';
import { StoreService } from '../../../../../services/store/store.service';
import { BusinessHourComponent } from '../../../../../shared/business-hour/business-hour';
import { HintBox } from '../../../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../../../shared/hint-box/retry-hint';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { KnownDays, toWeekValues } from '../../../../../shared/week-hours/day-values';
import { INVALID_PROMOTION, isPromotionValid } from '../general-step/general-data';
import type { ProductEditor } from '../product-editor';
import { mergeHours, ProductHours, toHourValues } from './product-hours';
import { findLimitError, withSaleLimits } from './sale-limits';
import { SaleLimitsForm } from './sale-limits-form';

/**
 * The first member is 0, so whether a type is set has to be tested against undefined and not by
 * truthiness.
 */
enum ProductAvailibilityType {
  SAME_AS_ESTABLISHMENT,
  CUSTOM_HOURS,
}

/** When a product can be ordered, and how much of it. The hours are read when the step first becomes active. */
@Component({
  selector: 'product-availability-step',
  templateUrl: './availability-step.html',
  styleUrl: './availability-step.css',
  imports: [
    BusinessHourComponent,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    IonRadio,
    IonRadioGroup,
    PageSheet,
    RetryHint,
    SaleLimitsForm,
    TranslatePipe,
  ],
})
export class ProductAvailabilityStep {
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly userService = inject(UserService);
  private readonly products = inject(ProductService);
  private readonly stores = inject(StoreService);
  private readonly texts = inject(Texts);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Reading a required child throws while it is not rendered. The hours are filled in before the
   * type is set, so the template has to render this component before there is a type.
   */
  private readonly hours = viewChild.required(BusinessHourComponent);
  readonly editor = input.required<ProductEditor>();
  /** It is the step on screen. */
  readonly active = input.required<boolean>();
  /**
   * Emitted after the hours, the product and its translations have all been stored.
   */
  readonly stored = output();

  protected readonly types = ProductAvailibilityType;
  protected readonly narrow = inject(ScreenWidth).narrow;
  /**
   * Undefined means not read yet, false that the store has no hours which a product could follow.
   */
  protected readonly estabHasBusinessHours = signal<boolean | undefined>(undefined);
  /** Absent until the product's hours are read: without them nothing can be saved. */
  protected readonly productAvailibilityType = signal<ProductAvailibilityType | undefined>(undefined);
  protected readonly followsStore = computed(
    () => this.productAvailibilityType() === ProductAvailibilityType.SAME_AS_ESTABLISHMENT,
  );
  protected readonly failed = signal(false);
  /** The hours as they were read or stored last. */
  private read: Record<string, unknown> = {};
  private readonly changes = new FormChanges<Record<string, unknown>>();
  private readonly known = new KnownDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));

  constructor() {
    addIcons({ settingsOutline });
    effect(() => {
      // This is the one signal that the effect should depend on. The reading below uses and sets
      // others, such as the type, and without untracked those it reads before its first await
      // would start the effect again.
      if (this.active()) {
        untracked(() => void this.prepareAvailibityStep());
      }
    });
  }

  /** Reads what was not read yet. */
  protected async prepareAvailibityStep(): Promise<void> {
    // The type stays undefined after a failed read, so the next call tries again; once it is set,
    // the user's edits are not overwritten by another read.
    if (this.productAvailibilityType() === undefined) {
      this.failed.set(!(await this.attempts.read(() => this.readHours(), this.destroyRef, 'ProductRegistration')));
    }
  }

  private async readHours(): Promise<void> {
    // A repeated attempt keeps the store's answer if that part had succeeded and reads just the
    // product's hours.
    if (this.estabHasBusinessHours() === undefined) {
      const storeHours = await this.stores.getBusinessHours(this.userService.estabSelected()?.id as number);
      this.estabHasBusinessHours.set(!!storeHours?.length);
    }
    const hours = await this.readCurrent();
    this.show(hours);
    this.read = toHourValues(hours);
    this.known.take(toWeekValues(hours.week));
  }

  private async readCurrent(): Promise<ProductHours> {
    const answer = await this.products.getProductAvailability(this.editor().product().id as number);
    // Without an answer the product follows the store, and an answer that lacks the flag means a
    // week of its own. If the store has no hours, the result is false in any case.
    const followsStore = !!this.estabHasBusinessHours() && (answer?.establishmentHours ?? !answer);
    return { followsStore, week: buildWeek(answer?.productHours) };
  }

  private show({ followsStore, week }: ProductHours): void {
    // The form is given the open days alone, while a ProductHours week holds all seven.
    this.hours().buildBusinessHour(week.filter(({ selected }) => selected));
    this.productAvailibilityType.set(
      followsStore ? ProductAvailibilityType.SAME_AS_ESTABLISHMENT : ProductAvailibilityType.CUSTOM_HOURS,
    );
  }

  protected async showModalBusinessHours(): Promise<void> {
    const params = {
      hint: 'BUSINESS_HOUR.QUICK_CONFIG_PRODUCT_AVALIBILITY_HINT',
      titleHours: 'BUSINESS_HOUR.AVAILIBILITY_SCHEDULE',
    };
    const days = await this.navigator.openModal('ModalBusinessHours', params);
    if (days) {
      this.hours().buildBusinessHour(days);
      // a whole week was chosen
      this.read = {};
      // With the baseline emptied, followsStore counts as changed, so mergeHours takes the chosen
      // week whole and does not mix it with the stored days.
      await this.saveProductAvailability();
    }
  }

  async saveProductAvailability(): Promise<void> {
    const editor = this.editor();
    // While the hours are unread, a save does no more than try to read them; the user has to save
    // again afterwards.
    if (this.productAvailibilityType() === undefined) {
      await this.prepareAvailibityStep();
    } else if (this.isValid()) {
      const saved = await this.attempts.run(async () => {
        // The hours go first: if the merge leaves them invalid, the product is not stored either,
        // and neither the toast nor the output follows.
        if (!(await this.saveHours())) {
          return false;
        }
        // The product is stored as active whatever status it had before.
        await editor.store(new Product({ ...withSaleLimits(editor.edited(), editor.limits()), status: Status.ACTIVE }));
        await editor.storeTranslations();
        return true;
      }, 'ProductRegistration');
      if (saved) {
        this.notices.showToast('GENERAL.SAVED_SUCCESS');
        this.stored.emit();
      }
    }
  }

  private isValid(): boolean {
    // The checks run from limits to promotion to hours and stop at the first that fails, so the
    // user gets one message at a time.
    const error = findLimitError(this.editor().limits());
    if (error) {
      void this.notices.showOKAlert(...error);
      return false;
    }
    // the general data go along, saved there or not
    if (!isPromotionValid(this.editor().general())) {
      this.notices.showToast(INVALID_PROMOTION);
      return false;
    }
    return this.areHoursValid();
  }

  private areHoursValid(): boolean {
    // The days in the form don't matter when the store's hours apply, so an empty week passes.
    if (this.followsStore()) {
      return true;
    }
    this.hours().formSubmit.set(true);
    return this.hours().isValid();
  }

  /** Yields false when a colleague's changes and these leave no day. */
  private saveHours(): Promise<boolean> {
    // The form is read before the merge, because show puts the merged days into it.
    const edited = { followsStore: this.followsStore(), week: this.hours().businessHours() };
    return this.changes.save(this.read, toHourValues(edited), async (changes) => {
      // Someone else may have stored other hours since the baseline was read, so the edited days
      // are put into what is stored now.
      const current = await this.readCurrent();
      const merged = mergeHours(current, edited, changes);
      this.show(merged);
      // The form now shows the merged hours, so the baseline becomes what is stored at this
      // moment. If the save stops below, the next one still finds the user's edits as differences
      // from it.
      this.read = toHourValues(current);
      this.known.check(toWeekValues(merged.week), toWeekValues(current.week));
      // Valid input can become invalid by merging: with days 2 and 3 read, the user drops 3 while
      // a colleague drops 2, and no open day is left.
      if (!this.areHoursValid()) {
        return false;
      }
      const storeId = this.userService.estabSelected()?.id as number;
      const productId = this.editor().product().id as number;
      await this.products.saveProductAvailability(productId, storeId, merged.followsStore, merged.week);
      // Set after the request has succeeded. Should storing the product fail later, a repeated
      // save no longer takes these hours for edits.
      this.read = toHourValues(merged);
      this.known.take(toWeekValues(merged.week));
      return true;
    });
  }
}
