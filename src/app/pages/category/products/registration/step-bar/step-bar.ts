/*
 * Draws the steps of a registration as a numbered list: done steps get a checkmark, and the actual
 * one is marked as current for styles and screen readers. The steps come from outside, and the bar
 * only reads them. After a render it compares the name of the actual step with the one it saw
 * before, and moves the focus when that has changed.
 */
import { afterRenderEffect, Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { TranslatePipe } from '../../../../../core/text/texts';
import { RegistrationStep, StepWizard } from '../registration-steps';

/** How far the registration of a new product has come. */
@Component({
  selector: 'step-bar',
  template: `
    <ol aria-label="Etapas do cadastro">
      @for (step of steps(); track step.name) {
        @let done = step.stepWizard === marks.DONE;
        @let current = step.stepWizard === marks.ACTUAL;
        <li tabindex="-1" [class.done]="done" [class.current]="current" [attr.aria-current]="current ? 'step' : null">
          <span class="mark" aria-hidden="true">
            @if (done) {
              <ion-icon name="checkmark" />
            } @else {
              {{ $index + 1 }}
            }
          </span>
          {{ step.name | translate }}
          @if (done) {
            <span class="for-readers">(concluído)</span>
          }
        </li>
      }
    </ol>
  `,
  styleUrl: './step-bar.css',
  imports: [IonIcon, TranslatePipe],
})
export class StepBar {
  protected readonly marks = StepWizard;
  readonly steps = input.required<readonly RegistrationStep[]>();

  constructor() {
    addIcons({ checkmark });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Stays undefined until a first actual step was rendered, so opening the page takes the focus
    // from nobody.
    let shown: string | undefined;
    // the keyboard goes on from the top of the next step, and screen readers tell which it is
    afterRenderEffect(() => {
      // Reading the steps here makes the effect run again when they change, after the list items
      // already carry their new classes.
      const current = this.steps().find(({ stepWizard }) => stepWizard === StepWizard.ACTUAL)?.name;
      // From "A" to "B" the item of B is focused; when no step is actual any more, nothing matches
      // `.current` and the focus stays.
      if (shown && shown !== current) {
        host.querySelector<HTMLElement>('.current')?.focus({ preventScroll: true });
      }
      shown = current;
    });
  }
}
