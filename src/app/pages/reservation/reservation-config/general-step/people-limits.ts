/*
 * Shows counters for the largest and the smallest number of places in one reservation. They write
 * straight into the fields of the form handed in, so the parent sees each change without an event.
 * The choice of manual approval depends on the maximum: it is shown while one is set, and cleared
 * when a click on that counter leaves it at zero.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { html } from '../../../../core/text/markup';
import { CounterField } from '../../../../shared/fields/counter-field/counter-field';
import { HelpButton } from '../../../../shared/help-button/help-button';
import type { GeneralRules } from './general-rules';

/** How many people one reservation may be for. */
@Component({
  selector: 'people-limits',
  template: `
    @let rules = form();
    <p>
      Quantidade
      <b>máxima</b>
      de lugares para uma única reserva
    </p>
    <counter-field
      label="Quantidade máxima de lugares"
      zero="Sem quantidade máxima"
      [units]="units"
      [field]="rules.approvalLimit"
      (click)="onLimitChanged()"
    />
    @if (rules.approvalLimit().value()) {
      <div class="over">
        <ion-checkbox
          labelPlacement="end"
          [checked]="rules.manualIfLimitOver().value()"
          (ionChange)="rules.manualIfLimitOver().value.set($event.detail.checked)"
        >
          Desejo receber a reserva para
          <b>aprovação manual</b>
          se limite for ultrapassado.
        </ion-checkbox>
        <help-button about="Aprovação manual" [text]="overHint" />
      </div>
    }
    <p>
      Quantidade
      <b>mínima</b>
      de lugares para uma única reserva
    </p>
    <counter-field
      label="Quantidade mínima de lugares"
      zero="Sem quantidade mínima"
      [units]="units"
      [field]="rules.minApprovalLimit"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-s);
    }
    p {
      margin: 0;
    }
    .over {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--space-s);
    }
    ion-checkbox::part(label) {
      white-space: normal;
    }
  `,
  imports: [CounterField, HelpButton, IonCheckbox],
})
export class PeopleLimits {
  /**
   * Belongs to the parent, which also validates and saves it; this component keeps no copy that
   * could differ from it.
   */
  readonly form = input.required<FieldTree<GeneralRules>>();
  /**
   * Singular first, then plural.
   */
  protected readonly units = ['lugar', 'lugares'] as const;
  protected readonly overHint = html`Você pode limitar a quantidade máxima de lugares para uma <b>única reserva</b>. Se o cliente selecionar uma quantidade de lugares acima do número definido, a reserva irá para aprovação manual para que você possa avaliar e entrar em contato com o seu cliente.`;

  /** Without a limit there is nothing beyond it. */
  protected onLimitChanged(): void {
    // Zero stands for no maximum. With 6 the flag is left as it is; with 0 the checkbox vanishes
    // from the page, and a flag still true could be neither seen nor unset.
    if (!this.form().approvalLimit().value()) {
      // Cleared and not just hidden, so a maximum set again later starts with the box unchecked.
      this.form().manualIfLimitOver().value.set(false);
    }
  }
}
