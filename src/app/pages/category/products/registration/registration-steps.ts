/*
 * Keeps the position in the registration as one writable index and derives the rest from it. A
 * constant table holds the texts, icons and status of each step; the computed list adds how far
 * each step has come, and the current step is picked from that list. Setting the index is
 * therefore enough to update everything.
 */
import { computed, signal } from '@angular/core';
import type { StepStatus } from '../../../../services/menu/product';

export enum StepWizard {
  /** Being shown. */
  ACTUAL,
  /** Still ahead. */
  PENDING,
  DONE,
}

export interface RegistrationStep {
  /** Its title, a key of the language file. */
  readonly name: string;
  readonly status: StepStatus;
  readonly backLabel: string;
  readonly backIcon: string;
  readonly nextLabel: string;
  readonly nextIcon: string;
  readonly stepWizard: StepWizard;
}

/**
 * The position in this table is the step's index, so reordering it also means reordering the
 * page's slides.
 */
const STEPS: readonly Omit<RegistrationStep, 'stepWizard'>[] = [
  {
    name: 'PRODUCTS_REGISTRATION.GENERAL',
    status: 'START_REGISTER',
    backLabel: 'GENERAL.CANCEL',
    backIcon: 'chevron-back',
    nextLabel: 'GENERAL.NEXT',
    nextIcon: 'chevron-forward',
  },
  {
    name: 'PRODUCTS_REGISTRATION.COMPLEMENTS',
    status: 'COMPLEMENTS',
    backLabel: 'GENERAL.BACK',
    backIcon: 'chevron-back',
    nextLabel: 'GENERAL.NEXT',
    nextIcon: 'chevron-forward',
  },
  {
    name: 'PRODUCTS_REGISTRATION.AVAILABILITY',
    status: 'FINISHED',
    backLabel: 'GENERAL.BACK',
    backIcon: 'chevron-back',
    nextLabel: 'GENERAL.SAVE',
    nextIcon: 'checkmark',
  },
];

/** Where the editor is in the registration of a product. */
export class StepHandler {
  /**
   * Ranges from 0 to 2; beyond that there is no current step.
   */
  readonly index = signal(0);
  readonly steps = computed<readonly RegistrationStep[]>(() => {
    // With index 1 the three steps become DONE, ACTUAL and PENDING.
    const mark = (position: number) =>
      position < this.index() ? StepWizard.DONE : position === this.index() ? StepWizard.ACTUAL : StepWizard.PENDING;
    return STEPS.map((step, position) => ({ ...step, stepWizard: mark(position) }));
  });
  readonly currentStep = computed(() => this.steps()[this.index()]);
}
