/*
 * Collects new tables in a pending list held only in memory and sends them to the store service
 * when the user saves. Single tables and runs both go through add(), where addPending drops what
 * the sector already has, pending or saved. Renaming and removing work on the same list signal and
 * find a table by object identity, so groups and tables are replaced by copies, never changed in
 * place. Saving closes the page with the whole list as its result; dismiss() closes it without
 * one, which tells the opener that there is nothing new to read.
 */
import { Component, ElementRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { BasePage } from '../../../../core/base-page';
import type { DialogLook, PageParams } from '../../../../core/navigation/page-contracts';
import { html } from '../../../../core/text/markup';
import { TranslatePipe } from '../../../../core/text/texts';
import { StoreService } from '../../../../services/store/store.service';
import { StoreTable, TableSector } from '../../../../services/store/store-table';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { CancelButton } from '../../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { scrollToElement } from '../../../../shared/scroll-to-element';
import { normalize, renameQuestion } from '../tables/identification';
import { ChosenTable, SectorList } from '../tables/sector-list';
import { Addition, addPending, findUnsaved, replaceList } from './pending-tables';
import { TableGenerator } from './table-generator';
import { OneTable } from './one-table';

/** Makes tables, one by one or in runs, and saves them together; hands back what was saved. */
@Component({
  selector: 'page-modal-add-tables',
  templateUrl: './modal-add-tables.html',
  styleUrl: './modal-add-tables.css',
  imports: [
    CancelButton,
    HintBox,
    IonButton,
    IonContent,
    IonRadio,
    IonRadioGroup,
    OneTable,
    PageFooter,
    PageHeader,
    PageSheet,
    SectorList,
    TableGenerator,
    TranslatePipe,
  ],
})
export class ModalAddTables extends BasePage<{ tableList: readonly TableSector[] }> {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  static accepts({ savedTableList }: PageParams): boolean {
    return savedTableList !== undefined;
  }

  private readonly storeService = inject(StoreService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly storeId = this.userService.estabSelected()?.id;
  /** What the store has, so that none is made twice. */
  readonly savedTableList = input<readonly TableSector[]>([]);

  protected readonly hint = html`Crie QR Codes para receber <b>pedidos no local, identificados</b>. Depois, basta colocar onde seus clientes possam ler, como na mesa, balcão, ou outros espaços e lugares.`;
  protected readonly addOption = signal<'one' | 'many'>('one');
  protected readonly tableList = signal<readonly TableSector[]>([]);
  protected readonly showInfoBox = signal(false);
  /**
   * Stays true once the box has been shown, so that a list emptied and filled again doesn't bring
   * it back.
   */
  private alreadyShowedInfoBox = false;
  /** A save failed: the server may have acted all the same. */
  private uncertain = false;

  constructor() {
    super();
    // Going back runs through dismiss(), so that pending tables aren't dropped without the
    // question.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  /**
   * A refused table leaves the form as typed, to be corrected. The identification is normalized
   * here because addPending stores it as it comes; without byValue, 07 and 7 count as two tables.
   * With save, the whole pending list is sent, not just this table.
   */
  protected addOne(form: OneTable, { sector, identification }: { sector: string; identification: string }, save: boolean): void {
    const { added } = this.add({ sector, identifications: [normalize(identification)] });
    if (!added) {
      this.showToast('TABLES.ALREADY_EXISTS_TABLE_THIS_IDENTIFICATION');
      return;
    }
    form.clear();
    if (save) {
      void this.save();
    } else {
      this.showToast('TABLES.TABLE_ADDED');
    }
  }

  protected generate(addition: Omit<Addition, 'establishmentId'>): void {
    const { added, stored } = this.add(addition);
    // A run of 5, 6, 7 with 6 already saved adds two of three and shows the first text. The second
    // one needs a sector without any pending group after the call.
    if (added < addition.identifications.length) {
      this.showToast(stored ? 'TABLES.SOME_TABLES_NOT_ADDED' : 'TABLES.TABLES_ALREADY_EXISTS_NOT_ADDED');
    }
  }

  private add(addition: Omit<Addition, 'establishmentId'>): { added: number; stored: boolean } {
    const { groups, sector, added } = addPending(this.tableList(), this.savedTableList(), {
      ...addition,
      establishmentId: this.storeId,
    });
    // Gives -1 when nothing was added and the sector has nothing pending, as replaceList drops
    // empty groups.
    const position = groups.findIndex((group) => group.sector === sector);
    if (added) {
      this.tableList.set(groups);
      this.showInfoBox.update((shown) => shown || !this.alreadyShowedInfoBox);
      this.alreadyShowedInfoBox = true;
      // The delay leaves time for the new rows to be rendered, since showAdded looks them up in
      // the DOM.
      setTimeout(() => this.showAdded(position), 500);
    }
    return { added, stored: position >= 0 };
  }

  private showAdded(position: number): void {
    const find = (selector: string) => this.element.querySelectorAll(selector);
    // The position in the list serves as index among the rendered sections, so both must keep the
    // same order. With a single sector the info box is the goal, or the marker list when there is
    // no box.
    const block = this.tableList().length > 1 ? find('sector-list section')[position] : undefined;
    void scrollToElement(block ?? find('#infoBox')[0] ?? find('#markerList')[0]);
  }

  /**
   * Anything but 'edit' is taken as a removal, so the list on this page must not offer 'qrcode'.
   */
  protected act({ action, group, table }: ChosenTable): void {
    void (action === 'edit' ? this.rename(group, table) : this.remove(group, table));
  }

  private async rename(group: TableSector, table: StoreTable): Promise<void> {
    const save = (identification: string) => {
      const renamed = { ...table, mainIdentification: normalize(identification) };
      // Pending tables have no id yet, so the table is found by identity and must come from this
      // very group.
      const list = group.list.map((other) => (other === table ? renamed : other));
      this.tableList.update((groups) => replaceList(groups, group.sector, list));
      this.showToast('GENERAL.SAVED_SUCCESS');
    };
    await this.ask(renameQuestion(this.notices, this.texts, { group, table, capitals: true, save }));
  }

  /** One table, or without one the whole sector. */
  protected async remove({ sector, list }: TableSector, table?: StoreTable): Promise<void> {
    const removed = await this.confirm({
      title: 'GENERAL.DELETE',
      message: table ? 'TABLES.CONFIRM_DELETE_TABLE' : 'TABLES.CONFIRM_DELETE_ALL_TABLES',
      params: { value: table ? `${table.sector} ${table.mainIdentification}`.trim() : sector },
      accept: 'GENERAL.DELETE',
      danger: true,
    });
    if (removed) {
      const left = table ? list.filter((other) => other !== table) : [];
      this.tableList.update((groups) => replaceList(groups, sector, left));
      // Reads the list after its update above: the box goes when the last table does.
      this.showInfoBox.update((shown) => shown && this.tableList().length > 0);
      this.showToast('GENERAL.DELETED_SUCCESS');
    }
  }

  /**
   * Unless the attempt succeeds, the page stays open with its list, ready for another try.
   */
  protected async save(): Promise<void> {
    const tableList = this.tableList();
    if (tableList.length === 0) {
      this.showToast('TABLES.NO_TABLES_TO_SAVE');
    } else if (await this.attempt(() => this.send(tableList), 'ModalAddTables')) {
      this.showToast('TABLES.SAVED_SUCCESSFULLY');
      await this.close({ tableList });
    }
  }

  /** What an earlier try brought to the server isn't sent again. */
  private async send(tableList: readonly TableSector[]): Promise<void> {
    const unsaved = this.uncertain
      ? findUnsaved(tableList, await this.storeService.getTables(this.storeId as number))
      : tableList;
    // Set before the request, so that a throw leaves it true and the next try reads the server's
    // tables first. If 1 and 2 were sent and only 1 arrived, that try sends just 2.
    this.uncertain = true;
    if (unsaved.some(({ list }) => list.length > 0)) {
      await this.storeService.addTables(unsaved);
    }
  }

  protected async dismiss(): Promise<void> {
    const leaves =
      this.tableList().length === 0 ||
      (await this.confirm({
        title: 'GENERAL.ATTENTION',
        message: 'TABLES.TABLES_NOT_SAVED_SURE_EXIT',
        accept: 'GENERAL.EXIT',
      }));
    if (leaves) {
      await this.close();
    }
  }
}
