/*
 * Shows a fixed help text in a dialog, taken from the language file: headings as plain text,
 * paragraphs as markup put in through innerHTML. The header's close event and the footer button
 * both end in the same method, and no result is handed back. The component's styles reach the
 * elements written in its template, but not tags that arrive inside the translated markup, since
 * Angular scopes styles to the template's own elements.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { DialogLook } from '../../../../../core/navigation/page-contracts';
import { Navigator } from '../../../../../core/navigation/navigator';
import { MarkupPipe, TranslatePipe } from '../../../../../core/text/texts';
import { PageFooter } from '../../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../../shared/page-header/page-header';

/** Explains what complement groups are, with examples. */
@Component({
  selector: 'page-modal-help-complement',
  template: `
    <page-header [dialog]="true" [heading]="'GENERAL.HELP' | translate" (closed)="dismiss()" />
    <ion-content>
      <article>
        <h2>{{ 'COMPLEMENT.WHAT_IS_COMPLEMENT' | translate }}</h2>
        <p [innerHTML]="'COMPLEMENT.WHAT_IS_THAT_EXPLANATION' | markup"></p>
        <h2>{{ 'COMPLEMENT.EXAMPLES' | translate }}</h2>
        <p [innerHTML]="'COMPLEMENT.COMPLEMENT_EXAMPLES' | markup"></p>
      </article>
    </ion-content>
    <page-footer>
      <ion-button (click)="dismiss()">{{ 'GENERAL.OK_GOT_IT' | translate }}</ion-button>
    </page-footer>
  `,
  styles: `
    article {
      margin: var(--space-m);
      padding: var(--space-m);
      border: 1px solid var(--line);
      border-radius: var(--radius-m);
      background: var(--surface);
    }
    h2 {
      margin: 0 0 var(--space-s);
      font-size: var(--font-m);
      font-weight: 700;
    }
    p {
      margin: 0;
      color: var(--text-soft);
      line-height: 1.5;
    }
    p + h2 {
      margin-top: var(--space-l);
    }
  `,
  imports: [IonButton, IonContent, MarkupPipe, PageFooter, PageHeader, TranslatePipe],
})
export class ModalHelpComplement {
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly navigator = inject(Navigator);
  /**
   * Tells the navigator which dialog to close, as this component keeps no other handle on it.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected dismiss(): void {
    // Nothing here depends on the closing, so its outcome is dropped.
    void this.navigator.close(this.host.nativeElement);
  }
}
