import { Component, DestroyRef, ElementRef, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { Navigator } from '../../../core/navigation/navigator';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';

/** Tips for good receipts from a browser's print dialog. */
@Component({
  selector: 'page-modal-print-hint',
  templateUrl: './modal-print-hint.html',
  styleUrl: './modal-print-hint.css',
  imports: [IonButton, IonContent, PageFooter, PageHeader, PageSheet],
})
export class ModalPrintHint {
  static readonly dialog: DialogLook = { size: 'tall' };
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly viewer = viewChild.required<ElementRef<HTMLDialogElement>>('viewer');

  constructor() {
    this.navigator.onBack(() => this.goBack(), inject(DestroyRef));
  }

  private goBack(): void {
    const viewer = this.viewer().nativeElement;
    if (viewer.open) {
      viewer.close();
    } else {
      this.dismiss();
    }
  }

  protected presentImage(): void {
    this.viewer().nativeElement.showModal();
  }

  protected dismiss(): void {
    void this.navigator.close(this.host.nativeElement, {});
  }
}
