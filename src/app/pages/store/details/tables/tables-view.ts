/*
 * Loads the store's tables when first asked and keeps them in one page list that the display and
 * the changes share. Deleting and adding read that list again from the server, while renaming only
 * swaps the one table in it. Questions run through Attempts, with the request as their action. The
 * add page gets the loaded tables and its result decides whether to read again.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { qrCodeOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { Navigator } from '../../../../core/navigation/navigator';
import { Busy } from '../../../../core/notices/busy';
import { Notices, Question } from '../../../../core/notices/notices';
import { pageList } from '../../../../core/page-list';
import { ScreenWidth } from '../../../../core/screen-width';
import { UserService } from '../../../../core/session/user.service';
import { Texts } from '../../../../core/text/texts';
import { StoreService } from '../../../../services/store/store.service';
import { StoreTable, TableSector } from '../../../../services/store/store-table';
import { AddButton } from '../../../../shared/floating-add/add-button';
import { FloatingAdd } from '../../../../shared/floating-add/floating-add';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../../shared/list-faces/pull-refresh';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { renameQuestion } from './identification';
import { ChosenTable, SectorList } from './sector-list';

/** The store's tables by sector, each with the QR code that its customers order by. */
@Component({
  selector: 'tables-view',
  templateUrl: './tables-view.html',
  styleUrl: './tables-view.css',
  imports: [AddButton, FloatingAdd, HintBox, IonContent, ListFaces, PageSheet, PullRefresh, SectorList],
})
export class TablesView {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly busy = inject(Busy);
  private readonly texts = inject(Texts);
  private readonly storeService = inject(StoreService);
  private readonly storeId = inject(UserService).estabSelected()?.id;
  protected readonly narrow = inject(ScreenWidth).narrow;
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Without a selected store the list is simply empty and no request is made.
   */
  protected readonly tables = pageList(
    async () => (this.storeId ? this.storeService.getTables(this.storeId) : []),
    (error) => this.attempts.treatError(error, 'StoreDetails'),
    { quiet: true },
  );
  /** The page shows on every segment that they are being read. */
  protected readonly faces = { state: this.tables.state, retry: this.tables.retry };
  /**
   * Keeps isLoading false until loadMissing() has started a load, whatever state the list reports
   * before.
   */
  private readonly asked = signal(false);
  readonly isLoading = computed(() => this.asked() && this.tables.state().face === 'loading');

  constructor() {
    addIcons({ qrCodeOutline });
  }

  /**
   * Can be called again and again: tables already there or a load under way make it do nothing,
   * while a failed first load is tried once more.
   */
  loadMissing(): void {
    if (!this.tables.value() && !this.isLoading()) {
      this.asked.set(true);
      void this.tables.load();
    }
  }

  protected act({ action, group, table }: ChosenTable): void {
    switch (action) {
      case 'qrcode':
        void this.navigator.openModal('ModalQrcode', { isTable: true, table });
        break;
      case 'edit':
        void this.rename(group, table);
        break;
      case 'remove':
        // A single table goes the same way as a whole sector, as a list of one.
        void this.remove([table], {
          message: 'TABLES.CONFIRM_DELETE_TABLE',
          params: { value: `${table.sector ?? ''} ${table.mainIdentification}`.trim() },
          backdropDismiss: true,
        });
    }
  }

  protected removeAll({ sector, list }: TableSector): Promise<void> {
    return this.remove(list, { message: 'TABLES.CONFIRM_DELETE_ALL_TABLES', params: { value: sector } });
  }

  /** Also after a failure, as part of them may be gone by then; the next try leaves those out. */
  private async remove(tables: readonly StoreTable[], question: Question): Promise<void> {
    // Ids are kept rather than the objects, because a reload brings new objects for the same
    // tables.
    const ids = new Set(tables.map(({ id }) => id));
    await this.attempts.confirm({
      ...question,
      title: 'GENERAL.DELETE',
      accept: 'GENERAL.DELETE',
      danger: true,
      action: async () => {
        // Worked out inside the action, so that each try looks at the list as last read. If 1, 2
        // and 3 were chosen and a failed try deleted 1, the next one sends only 2 and 3.
        const left = this.tables.value()?.flatMap(({ list }) => list.filter(({ id }) => ids.has(id))) ?? [];
        try {
          await this.storeService.deleteTables(left);
          this.notices.showToast('GENERAL.DELETED_SUCCESS');
        } finally {
          await this.tables.reload();
        }
      },
    });
  }

  /**
   * The server comes first: if editTable throws, the shown list keeps the old name and no success
   * is reported. Unlike on the add page, the name is stored in the case it was typed in.
   */
  private async rename(group: TableSector, table: StoreTable): Promise<void> {
    const save = async (mainIdentification: string) => {
      const renamed = { ...table, mainIdentification };
      await this.storeService.editTable(renamed);
      this.replace(group.sector, renamed);
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    };
    await this.attempts.ask(renameQuestion(this.notices, this.texts, { group, table, maxlength: 20, save }));
  }

  /** In the order of the texts: 10 before 9, until they are read again. */
  private replace(sector: string, renamed: StoreTable): void {
    // The map makes a new array, so the sort, which works in place, leaves the list held so far
    // untouched.
    const list = (tables: readonly StoreTable[]) =>
      tables
        .map((table) => (table.id === renamed.id ? renamed : table))
        .sort((a, b) => (a.mainIdentification < b.mainIdentification ? -1 : 1));
    this.tables.set(
      (this.tables.value() ?? []).map((group) => (group.sector === sector ? { sector, list: list(group.list) } : group)),
    );
  }

  /** Opened with the saved ones, so that none is made twice. */
  protected async showModalAddTables(): Promise<void> {
    // Tables already read are used at once; otherwise they are loaded first, and the page doesn't
    // open if that brings nothing. An empty list is still a value, so a store without tables gets
    // the page too.
    const savedTableList = this.tables.value() ?? (await this.busy.read(() => this.tables.load(), this.destroyRef));
    if (savedTableList && (await this.navigator.openModal('ModalAddTables', { savedTableList }))) {
      // The tables made on that page carry no ids, which deleting and renaming here rely on, so
      // they are read from the server instead of being merged in.
      await this.tables.reload();
    }
  }
}
