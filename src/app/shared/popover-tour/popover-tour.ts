import { Component, ElementRef, inject, input } from '@angular/core';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { Navigator } from '../../core/navigation/navigator';
import { Markup } from '../../core/text/markup';
import { MarkupPipe } from '../../core/text/texts';

/** What is shown of a step of a guided tour. */
export interface TourText {
  title: string;
  description: Markup;
  /** None on the last step. */
  nextStep?: string;
}

/**
 * One step of a guided tour; its button hands the step back. The look of iOS gives it an arrow, which
 * points down when it stands above what it explains.
 * @example
 * const shown = await this.navigator.openPopover('PopoverTour', event, { step }, 'top');
 */
@Component({
  selector: 'popover-tour-component',
  template: `
    <h2>{{ step().title }}</h2>
    <p [innerHTML]="step().description | markup"></p>
    <button type="button" (click)="newStep()">{{ step().nextStep ? 'Próximo' : 'Ok, vamos lá!' }}</button>
  `,
  styles: `
    :host {
      display: grid;
    }
    h2,
    p {
      margin: var(--space-m);
      font-size: var(--font-m);
    }
    p {
      margin-block: var(--space-s) 0;
    }
    h2 {
      margin-bottom: 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
    button {
      justify-self: end;
      min-height: 44px;
      margin: 0 var(--space-s) var(--space-s);
      padding: 0 var(--space-s);
      color: var(--primary-text);
      font-weight: 700;
    }
  `,
  imports: [MarkupPipe],
})
export class PopoverTour {
  static readonly dialog: DialogLook = { dismissible: false, mode: 'ios', cssClass: 'popover-tour' };
  declare readonly handsBack?: TourText;
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly step = input.required<TourText>();

  protected newStep(): void {
    void this.navigator.close(this.host.nativeElement, this.step());
  }
}
