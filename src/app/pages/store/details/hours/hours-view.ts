/*
 * Reads a store's weekly hours into an editor component and writes changed days back over a
 * freshly read week. The editor holds what the user sees, while read holds the values that edits
 * are compared with. Both are renewed after each successful read and save. A whole week chosen in
 * the dialog takes the same save path, only with nothing to compare with.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { settingsOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { latest } from '../../../../core/latest';
import { Navigator } from '../../../../core/navigation/navigator';
import { Busy } from '../../../../core/notices/busy';
import { Notices } from '../../../../core/notices/notices';
import { FormChanges } from '../../../../core/saving';
import { ScreenWidth } from '../../../../core/screen-width';
import { UserService } from '../../../../core/session/user.service';
import { Texts, TranslatePipe } from '../../../../core/text/texts';
import { BusinessHour, buildWeek } from '../../../../services/business-hour/business-hour';
import { StoreService } from '../../../../services/store/store.service';
import { BusinessHourComponent } from '../../../../shared/business-hour/business-hour';
import { RetryHint } from '../../../../shared/hint-box/retry-hint';
import { PullRefresh } from '../../../../shared/list-faces/pull-refresh';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { askQuickHours } from '../../../../shared/week-hours/quick-hours-tip';
import { KnownDays, toWeekValues } from '../../../../shared/week-hours/day-values';

/** The store's weekly hours. They can be saved only once they were read. */
@Component({
  selector: 'hours-view',
  templateUrl: './hours-view.html',
  styleUrl: './hours-view.css',
  imports: [BusinessHourComponent, CardSection, IonButton, IonContent, IonIcon, PageSheet, PullRefresh, RetryHint, TranslatePipe],
})
export class HoursView {
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private readonly users = inject(UserService);
  private readonly stores = inject(StoreService);
  private readonly texts = inject(Texts);
  private readonly destroyRef = inject(DestroyRef);
  private readonly storeId = this.users.estabSelected()?.id;
  /**
   * Required, so the template must have the editor in place before the first hours arrive:
   * getBusinessHours fills it as soon as they do.
   */
  private readonly editor = viewChild.required(BusinessHourComponent);
  protected readonly narrow = inject(ScreenWidth).narrow;

  /**
   * No answer becomes an empty list, which is truthy. A store without hours thus counts as read,
   * and loadMissing doesn't ask for them again.
   */
  protected readonly hours = latest(
    async (id: number) => (await this.stores.getBusinessHours(id)) ?? [],
    (error) => this.attempts.treatError(error, 'StoreDetails'),
  );
  /** A pull shows its own progress. */
  protected readonly pull = { refresh: () => this.getBusinessHours({ silent: true }) };
  /** What the editor began with; nothing once a whole week was chosen. */
  private read: Record<string, unknown> = {};
  private changes = new FormChanges<Record<string, unknown>>();
  private readonly known = new KnownDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));
  private readonly asked = signal(false);
  /**
   * A loading face counts only after getBusinessHours was called. Otherwise a face that is loading
   * from the start would keep loadMissing from ever reading.
   */
  private readonly isLoading = computed(() => this.asked() && this.hours.state().face === 'loading');

  constructor() {
    addIcons({ settingsOutline });
  }

  /**
   * Can be called on each visit of the segment: it returns at once without a store, with hours
   * already read, or while a read is under way.
   */
  async loadMissing(): Promise<void> {
    if (!this.storeId || this.hours.value() || this.isLoading()) {
      return;
    }
    // Started before the question and awaited after it, so both run side by side. The dialog opens
    // only if the user wants it and the hours did arrive.
    const reading = this.getBusinessHours();
    const wanted = await askQuickHours(this.notices, `not_show_again_configure_business_hours_hint-${this.storeId}`);
    await reading;
    if (wanted && this.hours.value()) {
      await this.showModalBusinessHours();
    }
  }

  protected async getBusinessHours({ silent = false } = {}): Promise<void> {
    const { storeId } = this;
    if (storeId) {
      this.asked.set(true);
      const load = () => this.hours.load(storeId);
      const days = await (silent ? load() : this.busy.read(load, this.destroyRef));
      // An empty list passes here, too. Without a result, the editor and the values to compare
      // with stay as they were.
      if (days) {
        this.editor().buildBusinessHour(days);
        // Taken from the editor and not from the answer, so both sides of a later comparison have
        // gone through the same conversion.
        this.read = toWeekValues(this.editor().businessHours());
        this.known.take(this.read);
        this.changes = new FormChanges();
      }
    }
  }

  /** The chosen days replace the whole week, and are saved at once. */
  protected async showModalBusinessHours(): Promise<void> {
    const days = await this.navigator.openModal('ModalBusinessHours', {});
    // Closing the dialog without a choice leaves editor and hours untouched.
    if (days) {
      this.editor().buildBusinessHour(days);
      this.read = {};
      await this.saveBusinessHours();
    }
  }

  protected async saveBusinessHours(): Promise<void> {
    const editor = this.editor();
    editor.formSubmit.set(true);
    if (!editor.isValid()) {
      return;
    }
    // Kept before saving starts, because store rebuilds the editor while it still needs the days
    // the user entered.
    const edited = editor.businessHours();
    // Compares the week first read with the edited one and hands the differences to store, which
    // does the writing.
    const save = () => this.changes.save(this.read, toWeekValues(edited), (changes) => this.store(edited, changes));
    if (await this.attempts.run(save, 'StoreDetails')) {
      void this.users.loadUser(true);
      this.notices.showToast('Horários de funcionamento salvos.');
    }
  }

  /** Days that weren't changed here stay as a colleague has made them meanwhile. Yields false when that leaves none open. */
  private async store(edited: readonly BusinessHour[], changes: object): Promise<boolean> {
    const storeId = this.storeId as number;
    const stored = buildWeek(await this.stores.getBusinessHours(storeId));
    // The days are matched by index, so the editor must list the week in the same order as
    // buildWeek. If only one day was changed here, that day comes from the editor and the others
    // from the fresh read.
    const week = stored.map((day, index) => (day.idDayOfWeek in changes ? edited[index] : day));
    // The editor is given the selected days only, while the whole week is what gets saved.
    this.editor().buildBusinessHour(week.filter(({ selected }) => selected));
    // Moved to the stored state before the checks, so that a save that ends early is compared with
    // the current week at the next try.
    this.read = toWeekValues(stored);
    this.known.check(toWeekValues(week), this.read);
    // Judged again after the merge: closing one day may be fine by itself, yet leave none open
    // when a colleague has closed the others.
    if (!this.editor().isValid()) {
      return false;
    }
    await this.stores.saveBusinessHours(storeId, week);
    // Only after the write went through does the merged week become the one that later edits are
    // compared with.
    this.read = toWeekValues(week);
    this.known.take(this.read);
    return true;
  }
}
