/*
 * Shows tables by sector and reports what the user picks, without changing anything itself. A pick
 * goes out through chosen together with its group, and the parent carries it out and passes in new
 * sectors.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { createOutline, ellipsisVertical, qrCodeOutline, trashOutline } from 'ionicons/icons';
import { PopoverOption } from '../../../../core/model/popover-option';
import { Navigator } from '../../../../core/navigation/navigator';
import { TranslatePipe } from '../../../../core/text/texts';
import { StoreTable, TableSector } from '../../../../services/store/store-table';
import { Tooltip } from '../../../../shared/tooltip/tooltip';

export type TableAction = 'qrcode' | 'edit' | 'remove';
/**
 * The group comes along because the parent needs the table's neighbours, to refuse a double name
 * or to rebuild the list. Both are the objects passed in, so they can be matched by identity.
 */
export interface ChosenTable {
  action: TableAction;
  group: TableSector;
  table: StoreTable;
}

/**
 * The Record type demands an entry for each action, so a new one doesn't compile without title and
 * icon. The icon must also be registered in the constructor.
 */
const ACTIONS: Record<TableAction, { title: string; icon: string }> = {
  qrcode: { title: 'QR-Code', icon: 'qr-code-outline' },
  edit: { title: 'GENERAL.EDIT', icon: 'create-outline' },
  remove: { title: 'GENERAL.DELETE', icon: 'trash-outline' },
};
/** As many rows are built at once, when they come into view: a store may have thousands. */
const BLOCK = 30;

/**
 * Tables under their sectors, with what can be done with each.
 * @example <sector-list [sectors]="sectors()" [actions]="['edit', 'remove']" [buttons]="wide()" (chosen)="act($event)" />
 */
@Component({
  selector: 'sector-list',
  templateUrl: './sector-list.html',
  styleUrl: './sector-list.css',
  imports: [IonIcon, Tooltip, TranslatePipe],
})
export class SectorList {
  private readonly navigator = inject(Navigator);
  readonly sectors = input.required<readonly TableSector[]>();
  readonly actions = input.required<readonly TableAction[]>();
  /** A button for each action, rather than a menu. */
  readonly buttons = input.required<boolean>();
  readonly chosen = output<ChosenTable>();
  /**
   * Only a request for the whole sector; asking and deleting are up to the parent.
   */
  readonly allRemoved = output<TableSector>();
  protected readonly ACTIONS = ACTIONS;

  constructor() {
    addIcons({ createOutline, ellipsisVertical, qrCodeOutline, trashOutline });
  }

  /**
   * 65 tables make three blocks of 30, 30 and 5, as slice stops at the end of the list. An empty
   * list makes none.
   */
  protected blocksOf({ list }: TableSector): StoreTable[][] {
    return Array.from({ length: Math.ceil(list.length / BLOCK) }, (_, index) => list.slice(index * BLOCK, (index + 1) * BLOCK));
  }

  protected async showOptions(event: Event, group: TableSector, table: StoreTable): Promise<void> {
    const actionOptions = this.actions().map((action) => new PopoverOption(action, ACTIONS[action].title));
    const option = await this.navigator.choose(event, { actionOptions });
    // Without a choice nothing is emitted.
    if (option) {
      this.chosen.emit({ action: option.id, group, table });
    }
  }
}
