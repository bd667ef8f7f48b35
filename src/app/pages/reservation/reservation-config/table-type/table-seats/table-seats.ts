/*
 * Edits the bookable tables of the store or of a special date, as one step of the set-up. Each
 * time the page comes to the front, the base class reads the settings and then calls prepareView,
 * which fills the sectors and the table rows. Saving checks the rows, merges them with a fresh
 * read and sends them, then opens the page for the times with the sectors in use. The settings
 * decide which endpoints are read and written and which page follows, so they have to be there
 * before the tables are loaded.
 */
import { Component, computed, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addOutline, chevronForward } from 'ionicons/icons';
import { PopoverOption } from '../../../../../core/model/popover-option';
import { ApiError } from '../../../../../core/rest/api-error';
import { TranslatePipe } from '../../../../../core/text/texts';
import { ReservationSector, SectorTableConfig } from '../../../../../services/reservation/reservation-hours';
import { ChoiceField } from '../../../../../shared/fields/choice-field/choice-field';
import { FieldRows, RowFault, RowFields } from '../../../../../shared/fields/field-rows/field-rows';
import { RowLabel } from '../../../../../shared/fields/field-rows/row-label';
import { HintBox } from '../../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { MoneyField } from '../../../../../shared/fields/money-field/money-field';
import { NumberField } from '../../../../../shared/fields/number-field/number-field';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { CardSection } from '../../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { WizardFooter } from '../../../../../shared/wizard-footer/wizard-footer';
import { SavedRows } from '../saved-rows';
import { findTableFault } from './table-fault';
import { WizardStep } from '../../wizard-step';

/** Which tables customers can book: how many of each size in each sector, and for what fee. */
@Component({
  selector: 'table-seats-page',
  templateUrl: './table-seats.html',
  styleUrl: './table-seats.css',
  imports: [
    CardSection,
    ChoiceField,
    FieldRows,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    MoneyField,
    NumberField,
    PageHeader,
    PageSheet,
    RowFields,
    RowLabel,
    TranslatePipe,
    WizardFooter,
  ],
})
export class TableSeats extends WizardStep {
  protected readonly sectors = signal<readonly ReservationSector[]>([]);
  protected readonly sectorNames = computed(() =>
    this.sectors()
      .map(({ name }) => name)
      .join(', '),
  );
  protected readonly sectorOptions = computed(() => this.sectors().map(({ id, name }) => new PopoverOption(id ?? null, name)));

  protected readonly newRow = (): SectorTableConfig => new SectorTableConfig({ storeId: this.storeId });
  protected readonly tables = signal<SectorTableConfig[]>([]);
  protected readonly form = form(this.tables);
  /**
   * Sector and seats together identify a table row. The space keeps sector 1 with 14 seats ("1
   * 14") apart from sector 11 with 4 ("11 4").
   */
  private readonly saved = new SavedRows<SectorTableConfig>(({ sectorId, seatQuantity }) => `${sectorId} ${seatQuantity}`);

  constructor() {
    super();
    addIcons({ addOutline, chevronForward });
  }

  protected async prepareView(): Promise<void> {
    // Both reads run side by side, and nothing on the page changes until both have succeeded.
    const [sectors, tables] = await Promise.all([this.reservationService.getReservationSectors(this.storeId), this.loadTables()]);
    const rows = this.saved.take(tables);
    this.sectors.set(sectors);
    this.tables.set(rows.length > 0 ? rows : [this.newRow()]);
  }

  private async loadTables(): Promise<SectorTableConfig[]> {
    const { id, configType } = this.reservationConfig();
    const tables = await (configType === 'SPECIAL_DATE'
      ? this.reservationService.getSpecialDateTableSeats(id as number)
      : this.reservationService.getTableConf(this.storeId));
    // Removed tables are kept out both of the first read and of the fresh read before a save;
    // otherwise they would show up as rows again.
    return tables.filter(({ status }) => status);
  }

  protected async showSectors(): Promise<void> {
    const changed = await this.navigator.openModal('ModalTableSectors');
    // Without a result the dialog was left unsaved, and the sectors stay as they are.
    if (changed) {
      this.sectors.set(changed.sectors);
    }
  }

  private findFault(): RowFault | undefined {
    const withFee = !!this.reservationConfig().paymentRequired;
    // Only the first faulty row is reported. The type guard tells the compiler that its text is
    // set, which RowFault requires.
    return this.tables()
      .map((row) => ({ row, text: findTableFault(row, this.sectors(), withFee) }))
      .find((fault): fault is RowFault & typeof fault => !!fault.text);
  }

  protected async save(): Promise<void> {
    const config = this.reservationConfig();
    // Also called without a fault, to clear the mark of the last try.
    if (!this.passes(this.findFault(), '')) {
      return;
    }
    // also of removed tables, whose times may still name the sector
    let used = new Set<number | null>();
    const saved = await this.attempt(async () => {
      try {
        await this.saved.save(
          this.tables(),
          () => this.loadTables(),
          (rows) => {
            // These are the merged rows, not those on screen: a table removed here is among them
            // with an inactive status, so its sector is kept for the next page.
            used = new Set(rows.map(({ sectorId }) => sectorId));
            return this.send(rows);
          },
        );
      } catch (error) {
        if (error instanceof ApiError) {
          // The server names the refused sector by id, while the staff know it by name. Comparing
          // as strings matches 3 with "3"; without a match it becomes undefined.
          error.refused = this.sectors().find(({ id }) => String(id) === String(error.refused))?.name;
        }
        throw error;
      }
    }, 'TableSeats');
    if (saved) {
      // Only sectors named by a row that was sent go on: with tables in sectors 1 and 3, sector 2
      // is left out.
      const sectors = this.sectors().filter(({ id }) => used.has(id ?? null));
      const next = config.configType === 'SPECIAL_DATE' ? 'SpecialDateAvailability' : 'AvailableTableHours';
      await this.moveOn(() => this.navigator.push(next, { sectors, config }));
    }
  }

  private send(rows: readonly SectorTableConfig[]): Promise<unknown> {
    const { id, configType } = this.reservationConfig();
    // An empty fee is sent as 0. The rows are copied, so those on screen keep their empty field.
    const sent = rows.map((row) => ({ ...row, reservationFee: row.reservationFee ?? 0 }));
    return configType === 'SPECIAL_DATE'
      ? this.reservationService.saveSpecialDateTableSeats(id as number, sent)
      : this.reservationService.saveTableSeats(this.storeId, sent);
  }
}
