import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowDown, arrowUp } from 'ionicons/icons';
import { formatDate, formatDay } from '../../../../core/local-date';
import { ScreenWidth } from '../../../../core/screen-width';
import { formatAmount } from '../../../../core/text/plain';
import { AccountStatement } from '../../../../services/payment-account/account-statement';

/** The lines of a payment account's statement: a table, or cards where there is no room for one. */
@Component({
  selector: 'statement-lines',
  templateUrl: './statement-lines.html',
  styleUrls: ['../../../../shared/figures-table.css', './statement-lines.css'],
  imports: [IonIcon, NgTemplateOutlet],
})
export class StatementLines {
  readonly lines = input.required<readonly AccountStatement[]>();
  /** Money still to be released, whose day is told. */
  readonly upcoming = input(false);

  protected readonly narrow = inject(ScreenWidth).narrow;
  protected readonly formatAmount = formatAmount;
  protected readonly formatDate = formatDate;
  protected readonly formatDay = formatDay;

  constructor() {
    addIcons({ arrowDown, arrowUp });
  }
}
