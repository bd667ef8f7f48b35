/*
 * Shows fixed advice in a dialog whose single action is to close itself.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { Navigator } from '../../../core/navigation/navigator';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { ZoomPicture } from '../../../shared/zoom-picture/zoom-picture';

/** Tips for good receipts from a browser's print dialog. */
@Component({
  selector: 'page-modal-print-hint',
  templateUrl: './modal-print-hint.html',
  styleUrl: './modal-print-hint.css',
  imports: [IonButton, IonContent, PageFooter, PageHeader, PageSheet, ZoomPicture],
})
export class ModalPrintHint {
  static readonly dialog: DialogLook = { size: 'tall' };
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected dismiss(): void {
    // The host element tells the navigator which dialog to close, as this class does not extend
    // BasePage and has no close() from it. OrderDetailComponent waits for this dialog before it
    // prints, so the receipt follows once it is closed.
    void this.navigator.close(this.host.nativeElement, {});
  }
}
