import { booleanAttribute, Component, Directive, ElementRef, inject, Injector, input, TemplateRef } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import type { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addCircleOutline, trashOutline } from 'ionicons/icons';
import type { Markup } from '../../../core/text/markup';
import { focusField } from '../../focus-field';
import { FaultText } from '../fault-text';

interface RowContext<Row> {
  $implicit: FieldTree<Row>;
  /** The day, for the names of buttons. */
  name: string;
}

/** Why a row can't be saved; it holds until the row is changed. */
export interface RowFault {
  /** The row's value itself. */
  row: object;
  text: string | Markup;
}

/** The fields of a row. `newRow` tells of what kind the rows are. */
@Directive({ selector: 'ng-template[rowOf]' })
export class RowFields<Row extends object> {
  readonly rowOf = input.required<() => Row>();

  static ngTemplateContextGuard<Row extends object>(_: RowFields<Row>, context: unknown): context is RowContext<Row> {
    return !!context;
  }
}

/**
 * Rows of small fields, with buttons to add and delete them: times, unless told otherwise. The page says which fields
 * a row has.
 * @example
 * <field-rows name="Horários" [rows]="form.hours" [newRow]="newRow" [fields]="fields" />
 * <ng-template #fields [rowOf]="newRow" let-row><time-field compact label="Horário" [field]="row.initialTime" /></ng-template>
 */
@Component({
  selector: 'field-rows',
  templateUrl: './field-rows.html',
  styleUrl: './field-rows.css',
  host: { '[class.stacked]': 'stacked()' },
  imports: [FaultText, IonButton, IonIcon, NgTemplateOutlet],
})
export class FieldRows<Row extends object> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  readonly rows = input.required<FieldTree<Row[]>>();
  readonly newRow = input.required<() => Row>();
  readonly fields = input.required<TemplateRef<unknown>>();
  /** What the rows are of, for screen readers. */
  readonly name = input.required<string>();
  /** What one row is. */
  readonly item = input('horário');
  readonly fault = input<RowFault>();
  /** On phones a row takes several lines, so that each one needs its labels. */
  readonly stacked = input(false, { transform: booleanAttribute });

  constructor() {
    addIcons({ addCircleOutline, trashOutline });
  }

  protected addItem(): void {
    this.rows()().value.update((rows) => [...rows, this.newRow()()]);
    this.focusRow(-1);
  }

  protected deleteItem(index: number): void {
    this.rows()().value.update((rows) => rows.filter((_, position) => position !== index));
    this.focusRow(Math.max(index - 1, 0));
  }

  /** The pressed button may be gone: the keyboard goes on at a row's first field. */
  private focusRow(index: number): void {
    focusField(this.injector, () => [...this.host.querySelectorAll('.row')].at(index));
  }
}
