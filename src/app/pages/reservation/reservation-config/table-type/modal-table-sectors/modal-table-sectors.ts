/*
 * Lets staff edit the store's sectors as rows in a dialog and saves them together. Creating the
 * dialog starts the load, which hands the rows read to the row keeper and to the signal behind the
 * form, so edits land in that signal. Saving checks the names, merges the edits with a fresh read,
 * posts the result and closes with the server's answer. What was first read stays in the page
 * list, so that a sector the server refuses to remove can be put back. The button stays disabled
 * until that list has a value, because a save needs an earlier read to compare with.
 */
import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../../core/base-page';
import type { DialogLook } from '../../../../../core/navigation/page-contracts';
import { pageList } from '../../../../../core/page-list';
import { ApiError } from '../../../../../core/rest/api-error';
import { ReservationSector } from '../../../../../services/reservation/reservation-hours';
import { ReservationService } from '../../../../../services/reservation/reservation.service';
import { faultScroller } from '../../../../../shared/fields/fault-text';
import { FieldRows, RowFault, RowFields } from '../../../../../shared/fields/field-rows/field-rows';
import { RowLabel } from '../../../../../shared/fields/field-rows/row-label';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { PageFooter } from '../../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { TextField } from '../../../../../shared/fields/text-field/text-field';
import { SavedRows } from '../saved-rows';

/** The areas of the store that have tables. Hands back all of them once they are saved. */
@Component({
  selector: 'modal-table-sectors-page',
  template: `
    <page-header heading="Setores" [dialog]="true" (closed)="dismiss()" />
    <ion-content>
      <list-faces [list]="source">
        <page-sheet>
          <h2>Configure os setores do estabelecimento</h2>
          <field-rows name="Setores" item="setor" [rows]="form" [fault]="fault()" [newRow]="newRow" [fields]="fields" />
          <ng-template #fields [rowOf]="newRow" let-row>
            <row-label text="Setor"><text-field compact label="Setor" [maxlength]="25" [field]="row.name" /></row-label>
          </ng-template>
        </page-sheet>
      </list-faces>
    </ion-content>
    <page-footer>
      <ion-button type="button" [disabled]="!source.value()" (click)="save()">Salvar</ion-button>
    </page-footer>
  `,
  styles: `
    ion-content {
      --background: var(--surface);
    }
    h2 {
      margin: 0;
      font-size: var(--font-m);
      font-weight: 700;
    }
    row-label {
      flex: 1;
    }
    text-field {
      --compact-width: 100%;
      --compact-align: start;
    }
  `,
  imports: [FieldRows, IonButton, IonContent, ListFaces, PageFooter, PageHeader, PageSheet, RowFields, RowLabel, TextField],
})
export class ModalTableSectors extends BasePage<{ sectors: ReservationSector[] }> {
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly reservationService = inject(ReservationService);
  /**
   * Read once, when the dialog is created; a later change of the selected store is not followed.
   */
  private readonly storeId = this.userService.estabSelected()?.id as number;

  protected readonly newRow = (): ReservationSector => new ReservationSector();
  protected readonly sectors = signal<ReservationSector[]>([]);
  protected readonly form = form(this.sectors);
  protected readonly fault = signal<RowFault | undefined>(undefined);
  private readonly scrollToFault = faultScroller();
  /**
   * Names that differ only in case or outer spaces count as one sector: a new row "Bar " matches a
   * stored "bar" and takes over its id instead of creating a second one.
   */
  private readonly saved = new SavedRows<ReservationSector>(({ name }) => name.trim().toLowerCase());
  protected readonly source = pageList(
    () => this.loadSectors(),
    (error) => this.treatError(error, 'ModalTableSectors'),
  );

  constructor() {
    super();
    void this.source.load();
  }

  /**
   * Returns the list as read, while the form gets an array of its own. Rows removed on screen
   * therefore remain in the source, where bringBack looks for them.
   */
  private async loadSectors(): Promise<ReservationSector[]> {
    const sectors = await this.reservationService.getReservationSectors(this.storeId);
    const rows = this.saved.take(sectors);
    // A store without sectors starts with one blank row to fill in.
    this.sectors.set(rows.length > 0 ? rows : [this.newRow()]);
    return sectors;
  }

  protected async save(): Promise<void> {
    const unnamed = this.sectors().find(({ name }) => !name.trim());
    // Sets undefined when all rows have a name, which also clears the mark of an earlier try.
    this.fault.set(unnamed && { row: unnamed, text: 'Nome do setor não pode ser vazio.' });
    if (unnamed) {
      void this.showOKAlert('', this.fault()?.text);
      this.scrollToFault();
      return;
    }
    // Declared outside the attempt, whose own result only tells whether it worked.
    let sectors: ReservationSector[] = [];
    const done = await this.attempt(async () => {
      try {
        sectors = await this.saved.save(
          this.sectors(),
          () => this.reservationService.getReservationSectors(this.storeId),
          (rows) => this.reservationService.postReservationSectors(this.storeId, rows),
        );
      } catch (error) {
        // The row has to be back on screen before the error goes on to the attempt; rethrowing
        // keeps the save counted as failed, so the dialog stays open.
        this.bringBack(error);
        throw error;
      }
    }, 'ModalTableSectors');
    if (done) {
      await this.close({ sectors });
      this.showToast('Setores salvos com sucesso');
    }
  }

  /** A sector with tables can't be removed. */
  private bringBack(error: unknown): void {
    if (error instanceof ApiError && error.message === 'SECTOR.SECTOR_IS_BEEN_USED') {
      // The refused sector is looked up by its name as read. With "Bar" (id 2) removed and
      // refused, it is appended to the rows again; if a row with id 2 is still on screen, nothing
      // is added.
      const used = this.source.value()?.find(({ name }) => name === error.refused);
      if (used && !this.sectors().some(({ id }) => id === used.id)) {
        this.sectors.update((sectors) => [...sectors, used]);
      }
    }
  }

  protected dismiss(): void {
    // Closes without a result, which the table step takes as no change to its sectors.
    void this.close();
  }
}
