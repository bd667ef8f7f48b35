import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, swapVertical } from 'ionicons/icons';
import { ScreenWidth } from '../../../core/screen-width';
import { TranslatePipe } from '../../../core/text/texts';
import { CancelButton } from '../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import type { ReorderMode } from './reorder';

/**
 * The buttons that start, cancel and save a new order. Wide screens have them all beside the list's heading; phones
 * start in the page's header and end in a footer. Each shows by itself when it is its turn, so a page places the two
 * for phones, and `list-heading` brings the others.
 * @example
 * <page-header heading="Cardápio"><reorder-buttons place="header" [reorder]="reorder" /></page-header>
 * <ion-content><list-heading … [reorder]="reorder" /> …</ion-content>
 * <reorder-buttons place="footer" [reorder]="reorder" />
 */
@Component({
  selector: 'reorder-buttons',
  template: `
    <ng-template #end>
      <cancel-button (pressed)="reorder().cancel()" />
      <ion-button fill="outline" (click)="reorder().save()">
        <ion-icon slot="start" name="checkmark" aria-hidden="true" />
        {{ 'GENERAL.SAVE_REORDER' | translate }}
      </ion-button>
    </ng-template>

    @if (narrow() === (place() !== 'list')) {
      @if (reorder().active()) {
        @if (place() === 'list') {
          <ng-container [ngTemplateOutlet]="end" />
        } @else if (place() === 'footer') {
          <page-footer><ng-container [ngTemplateOutlet]="end" /></page-footer>
        }
      } @else if (enough()) {
        @if (place() === 'list') {
          <ion-button fill="clear" (click)="reorder().start()">
            <ion-icon slot="start" name="swap-vertical" aria-hidden="true" />
            <span>{{ 'GENERAL.REORDER' | translate }}</span>
          </ion-button>
        } @else if (place() === 'header') {
          <ion-button fill="clear" [attr.aria-label]="'GENERAL.REORDER' | translate" (click)="reorder().start()">
            <ion-icon slot="icon-only" name="swap-vertical" aria-hidden="true" />
          </ion-button>
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    span::first-letter {
      text-transform: uppercase;
    }
    span {
      display: inline-block;
    }
  `,
  imports: [CancelButton, IonButton, IonIcon, NgTemplateOutlet, PageFooter, TranslatePipe],
})
export class ReorderButtons {
  readonly reorder = input.required<ReorderMode>();
  readonly place = input<'list' | 'header' | 'footer'>('list');
  /** How many rows it takes to offer it. */
  readonly minimum = input(2);
  protected readonly enough = computed(() => (this.reorder().rows()?.length ?? 0) >= this.minimum());
  protected readonly narrow = inject(ScreenWidth).narrow;

  constructor() {
    addIcons({ checkmark, swapVertical });
  }
}
