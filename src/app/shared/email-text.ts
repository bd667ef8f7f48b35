import { Component, computed, input } from '@angular/core';

/**
 * An e-mail address that, where it has to break, breaks before its "@".
 * @example <td><email-text [email]="user.username" /></td>
 */
@Component({
  selector: 'email-text',
  template: `{{ parts()[0] }}<wbr />{{ parts()[1] }}`,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
  `,
})
export class EmailText {
  readonly email = input<string>();
  protected readonly parts = computed(() => (this.email() ?? '').split(/(?=@)/));
}
