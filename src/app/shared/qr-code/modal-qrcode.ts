/*
 * Works out one address and has `QrCode` draw it. `isTable` chooses the source: when set, the
 * address is built from the place of the selected establishment and the code of the table, whose
 * name becomes the heading; otherwise `link` is used as given, without a heading. The download is
 * left to the child, which holds the picture, and is not offered in the native app.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { BasePage } from '../../core/base-page';
import type { DialogLook, PageParams } from '../../core/navigation/page-contracts';
import { buildTableLink } from '../../core/session/store-link';
import { StoreTable } from '../../services/store/store-table';
import { CancelButton } from '../page-footer/cancel-button';
import { QrCode } from './qr-code';

/**
 * Shows the QR code of a table, or of any link, and saves it as a picture.
 * @example this.navigator.openModal('ModalQrcode', { isTable: true, table });
 */
@Component({
  selector: 'modal-qrcode',
  template: `
    @if (identification(); as name) {
      <h1>{{ name }}</h1>
    }
    <qr-code #code id="modal-qrcode" [link]="address()" [size]="240" />
    <footer>
      <cancel-button text="Fechar" (pressed)="close()" />
      @if (!device.isNative) {
        <ion-button (click)="code.download(identification() || 'Tavimor')">Baixar</ion-button>
      }
    </footer>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      gap: var(--space-m);
      padding: var(--space-l);
      text-align: center;
    }
    h1 {
      max-width: 100%;
      margin: 0;
      font-size: var(--font-xl);
      font-weight: 700;
      overflow-wrap: anywhere;
    }
    footer {
      display: flex;
      gap: var(--space-s);
    }
  `,
  imports: [CancelButton, IonButton, QrCode],
})
export class ModalQrcode extends BasePage {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false };
  /**
   * Parameters with neither a table nor a link are turned down; an empty link counts as none.
   */
  static accepts({ table, link }: PageParams): boolean {
    return !!(table || link);
  }
  /**
   * Has to be set along with `table`, which is read only then.
   */
  readonly isTable = input(false);
  readonly table = input<StoreTable>();
  /** In place of a table. */
  readonly link = input('');

  /**
   * Undefined for a plain link, which hides the heading and gives the saved picture a fixed name.
   */
  protected readonly identification = computed(() => (this.isTable() ? this.table()?.mainIdentification : undefined));
  protected readonly address = computed(() =>
    this.isTable() ? buildTableLink(this.userService.estabSelected()?.place, this.table()?.qrCode) : this.link(),
  );
}
