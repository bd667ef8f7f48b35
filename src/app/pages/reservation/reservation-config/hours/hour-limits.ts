/*
 * Lets somebody set the minimum or maximum of places for one time through a menu and a number
 * dialog. The option chosen in the menu is itself the key of the row's field, and that key runs
 * through the whole path: reading the current value, checking the typed one with findLimitFault
 * and writing it. The row lives in the parent's form, and the text below it follows from its
 * value.
 */
import { Component, inject, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ellipsisVertical } from 'ionicons/icons';
import { PopoverOption } from '../../../../core/model/popover-option';
import { Navigator } from '../../../../core/navigation/navigator';
import { Notices } from '../../../../core/notices/notices';
import type { ReservationHour } from '../../../../services/reservation/reservation-hours';
import { findLimitFault, Limit } from './limit-fault';

/**
 * The fewest and the most places that one reservation may take at a time, in a row of `FieldRows`: a button to set them,
 * and below the row what is set.
 */
@Component({
  selector: 'hour-limits',
  template: `
    @let row = hour()().value();
    <ion-button
      fill="clear"
      color="medium"
      type="button"
      aria-haspopup="menu"
      [attr.aria-label]="'Limites de lugares: ' + name() + ' ' + row.initialTime"
      (click)="showOptions($event)"
    >
      <ion-icon slot="icon-only" name="ellipsis-vertical" aria-hidden="true" />
    </ion-button>
    @if (row.minApprovalLimit || row.approvalLimit) {
      <small>
        @if (row.minApprovalLimit) {
          Mínimo de {{ row.minApprovalLimit }} lugares
        }
        @if (row.minApprovalLimit && row.approvalLimit) {
          ●
        }
        @if (row.approvalLimit) {
          Máximo de {{ row.approvalLimit }} lugares
        }
      </small>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-button {
      width: 36px;
      margin: 0;
      --padding-start: 6px;
      --padding-end: 6px;
    }
    /* below the row, also below the buttons that follow */
    small {
      flex: 0 0 100%;
      order: 1;
      color: var(--text-soft);
    }
  `,
  imports: [IonButton, IonIcon],
})
export class HourLimits {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  readonly hour = input.required<FieldTree<ReservationHour>>();
  /** The day, for screen readers. */
  readonly name = input.required<string>();

  constructor() {
    // The template refers to the icon by name, so it has to be registered before ion-icon can draw
    // it.
    addIcons({ ellipsisVertical });
  }

  protected async showOptions(event: Event): Promise<void> {
    // The ids are field names of ReservationHour, typed as Limit, so a choice can be used directly
    // to index the row.
    const actionOptions = [
      new PopoverOption<Limit>('minApprovalLimit', 'Definir mínimo de lugares'),
      new PopoverOption<Limit>('approvalLimit', 'Definir máximo de lugares'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // Closing the menu without a choice leaves the row as it is.
    if (chosen) {
      await this.showAlertMinMaxLimit(chosen.id);
    }
  }

  private async showAlertMinMaxLimit(limit: Limit): Promise<void> {
    // Takes the field's signal and not its present value, so that the action below checks and
    // changes the row as it is on accepting, not as it was when the dialog opened.
    const { value } = this.hour()();
    // Serves the dialog alone: it fills the input and decides whether the hint about removing the
    // limit with 0 is worth showing.
    const current = value()[limit];
    const title = `Quantidade ${limit === 'approvalLimit' ? 'máxima' : 'mínima'} de lugares para uma única reserva`;
    await this.notices.ask<{ minMaxLimit: string }>({
      title,
      message: current ? 'Insira valor 0 se deseja remover o limite.' : undefined,
      accept: 'Definir',
      inputs: [
        {
          name: 'minMaxLimit',
          type: 'number',
          min: 0,
          value: current ?? '',
          placeholder: 'Insira a quantidade',
          attributes: { 'aria-label': title },
        },
      ],
      action: ({ minMaxLimit }) => {
        // Made a string whatever the dialog delivers, since findLimitFault compares with the empty
        // string to spot a missing answer.
        const fault = findLimitFault(value(), limit, String(minMaxLimit));
        if (fault) {
          this.notices.showToast(fault);
          // Leaves before the update, so a refused number does not touch the row.
          return false;
        }
        // A typed 0 is stored as null, which means no limit, while 6 is stored as 6. The row is
        // copied, so its other fields survive and the signal gets a new object to notice.
        value.update((row) => ({ ...row, [limit]: Number(minMaxLimit) || null }));
        return true;
      },
    });
  }
}
