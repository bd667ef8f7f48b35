import { Component, DestroyRef, ElementRef, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Navigator } from '../../../core/navigation/navigator';
import { PageHeader } from '../../../shared/page-header/page-header';

/** Tips for good receipts from a browser's print dialog. */
@Component({
  selector: 'page-modal-print-hint',
  templateUrl: './modal-print-hint.html',
  styleUrl: './modal-print-hint.css',
  imports: [IonButton, IonContent, IonFooter, IonToolbar, PageHeader],
})
export class ModalPrintHint {
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly enlarged = signal(false);

  constructor() {
    this.navigator.onBack(() => (this.enlarged() ? this.enlarged.set(false) : this.dismiss()), inject(DestroyRef));
  }

  protected dismiss(): void {
    void this.navigator.close(this.host.nativeElement, {});
  }
}
