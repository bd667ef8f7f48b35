import { Directive, input } from '@angular/core';

/**
 * Shows a field's error: its red frame and `errorText`.
 * At every input and blur the toolkit makes the "ion-" classes anew from the "ng-" ones, so both are set.
 */
@Directive({
  selector: 'ion-input[failed], ion-textarea[failed]',
  host: {
    '[class.ion-invalid]': 'failed()',
    '[class.ion-touched]': 'failed()',
    '[class.ng-invalid]': 'failed()',
    '[class.ng-touched]': 'failed()',
  },
})
export class Failed {
  readonly failed = input.required<boolean>();
}
