/*
 * Shows the contact fields of a sign-up next to a few selling points. The form comes from the
 * parent and the step reports back through next, so it holds no typed data of its own.
 */
import { Component, input, output } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { TranslatePipe } from '../../../core/text/texts';
import { ManagerFields } from '../../../shared/company-form/manager-fields';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { TextField } from '../../../shared/fields/text-field/text-field';
import type { SignUpDraft } from '../sign-up-draft';

/** The first step: which store, and whom to talk to. */
@Component({
  selector: 'contact-step',
  templateUrl: './contact-step.html',
  styleUrl: './contact-step.css',
  imports: [FieldGrid, IonButton, IonIcon, ManagerFields, TextField, TranslatePipe],
})
export class ContactStep {
  /**
   * The parent's field tree itself, not a copy: what is typed here lands directly in its draft.
   */
  readonly form = input.required<FieldTree<SignUpDraft>>();
  readonly submitted = input(false);
  /**
   * Carries no data, since the parent already has the draft.
   */
  readonly next = output();

  protected readonly sellingPoints = [
    'Cardápio digital e pedidos em um só lugar',
    'Reservas, mesas e fila de espera organizadas',
    'Acompanhe tudo pelo computador, tablet ou celular',
  ];

  constructor() {
    // Icons are found by name, so this one has to be registered before the template uses it.
    addIcons({ checkmarkCircle });
  }
}
