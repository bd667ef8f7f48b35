/*
 * Lists the special dates of the selected store and leads to adding, editing and removing them.
 * The list is read on every entry, so changes made on the pushed pages show on return. Adding and
 * editing only open other pages with the settings they need, whereas a removal is confirmed,
 * carried out and followed by a reload here. The popover menu ends in the same two methods as the
 * direct edit and remove events.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { BasePage } from '../../../../core/base-page';
import { formatDay } from '../../../../core/local-date';
import { PopoverOption } from '../../../../core/model/popover-option';
import { pageList } from '../../../../core/page-list';
import { removeOnce } from '../../../../core/saving';
import { ScreenWidth } from '../../../../core/screen-width';
import { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../../services/reservation/reservation.service';
import { AddButton } from '../../../../shared/floating-add/add-button';
import { FloatingAdd } from '../../../../shared/floating-add/floating-add';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { SpecialDateList } from './special-date-list';

/** The days on which reservations follow settings of their own. */
@Component({
  selector: 'page-special-dates',
  template: `
    <page-header heading="Datas especiais" />
    <ion-content>
      <pull-refresh [list]="specialDates" />
      <page-sheet wide>
        @if (!narrow()) {
          <add-button fill="outline" (click)="addNewDate()" />
        }
        <list-faces [list]="specialDates" icon="calendar-outline" empty="Nenhuma data encontrada">
          <special-date-list
            [dates]="specialDates.value() ?? []"
            (edited)="editDate($event)"
            (removed)="confirmRemove($event)"
            (options)="showOptionsMobile($event.event, $event.date)"
          />
        </list-faces>
      </page-sheet>
      <floating-add (pressed)="addNewDate()" />
    </ion-content>
  `,
  styles: `
    add-button {
      justify-self: end;
    }
  `,
  imports: [AddButton, FloatingAdd, IonContent, ListFaces, PageHeader, PageSheet, PullRefresh, SpecialDateList],
})
export class SpecialDates extends BasePage {
  private readonly reservationService = inject(ReservationService);
  private readonly storeId = this.userService.estabSelected()?.id as number;
  /** The store's own settings, from which a new date starts. */
  readonly config = input<ReservationSettings>();
  protected readonly narrow = inject(ScreenWidth).narrow;
  /**
   * Both the request and the handling of its error are given as functions, so that every load and
   * reload goes through the same pair.
   */
  protected readonly specialDates = pageList(
    () => this.reservationService.getSpecialDates(this.storeId),
    (error) => this.treatError(error, 'SpecialDates'),
  );

  constructor() {
    super();
    // The empty list names this icon as "calendar-outline" in the template, so it has to be
    // registered.
    addIcons({ calendarOutline });
  }

  ionViewWillEnter(): void {
    void this.specialDates.load();
  }

  protected addNewDate(): void {
    // The dates go along so that the next page can refuse a day that is already taken. If `config`
    // is missing, that page reads the general settings itself.
    const params = { generalConfig: this.config(), specialDates: this.specialDates.value() };
    void this.navigator.push('NewSpecialDateConfig', params);
  }

  protected editDate(config: ReservationSettings): void {
    // Given a config, that page reads the record by its id and shows the special date instead of
    // the store's general settings.
    void this.navigator.push('ReservationConfig', { config });
  }

  protected async showOptionsMobile(event: Event, date: ReservationSettings): Promise<void> {
    // The ids have a meaning only within this method, where 1 is compared below.
    const actionOptions = [new PopoverOption(1, 'GENERAL.EDIT'), new PopoverOption(2, 'GENERAL.DELETE')];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // Closing the menu without a choice runs neither branch; a choice other than 1 is the removal,
    // which still asks for confirmation.
    if (chosen?.id === 1) {
      this.editDate(date);
    } else if (chosen) {
      await this.confirmRemove(date);
    }
  }

  protected async confirmRemove({ id, specialDate }: ReservationSettings): Promise<void> {
    // Tells a cancelled dialog from a failed removal, which `removed` alone does not. Cancelling
    // leaves it false and spares the reload.
    let tried = false;
    const removed = await this.confirm({
      title: 'Remover data especial',
      message: 'TABLE_RESERVATION.CONFIRM_DELETE_SPECIAL_DATE',
      params: { date: formatDay(specialDate) },
      cancel: 'GENERAL.CANCEL',
      accept: 'GENERAL.DELETE',
      danger: true,
      action: () => {
        // Set before the request starts, so that it holds even if the request rejects.
        tried = true;
        // The inner `id` hides the outer one: the deletion uses the value that `removeOnce` passes
        // in. The last function lets it read the dates as they are on the server.
        return removeOnce(
          id,
          (id) => this.reservationService.deleteReservationConfig(id),
          () => this.reservationService.getSpecialDates(this.storeId),
        );
      },
    });
    if (removed) {
      // Shown before the reload, so the message does not wait for another request.
      this.showToast('Data removida com sucesso.');
    }
    // also when it failed: the removal may have arrived and only its answer not
    if (tried) {
      await this.specialDates.reload();
    }
  }
}
