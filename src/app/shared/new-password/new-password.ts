/*
 * The component shows two password fields and turns the errors of the form it is given into
 * Portuguese texts. It validates nothing itself: `form` brings the fields and their errors, and
 * two computed lists match error kinds against a fixed table. `rules` feeds the list that is
 * ticked off during typing, `hints` the alert that waits for `submitted`. Both follow the form's
 * signals, so they change with each edit.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { FieldState, FieldTree } from '@angular/forms/signals';
import { TextField } from '../fields/text-field/text-field';

/** A form under `newPasswordRules`; it may have more fields. */
interface NewPasswordFields {
  /**
   * Calling the form gives its own state, apart from that of its fields. Hence the double call in
   * the template: the first reads the input, the second the form.
   */
  (): Pick<FieldState<unknown>, 'errors' | 'invalid'>;
  readonly newPassword: FieldTree<string>;
  readonly passwordConfirmation: FieldTree<string>;
}

/**
 * The kinds must match those of the form's errors, as nothing else links a text to its validator.
 * One text may answer for several kinds.
 */
const RULES = [
  { kinds: ['required', 'minLength'], text: 'Sua senha deve conter no mínimo 8 dígitos' },
  { kinds: ['pattern'], text: 'Senha deve conter no mínimo uma letra e um número' },
];
/**
 * Kept out of `RULES` because it concerns both fields: it never stands in the ticked list, only
 * among the hints.
 */
const SAME = { kinds: ['mismatch'], text: 'Insira a mesma senha do campo anterior' };

/**
 * A new password and its confirmation, with what is still wrong with them once `submitted` is set. With `withRules` the
 * rules stand below the password from the beginning, and are ticked off while it is typed.
 * @example <new-password [form]="form" [submitted]="formSubmit()" (entered)="save()" />
 */
@Component({
  selector: 'new-password',
  template: `
    <text-field
      type="password"
      autocomplete="new-password"
      [label]="label()"
      [maxlength]="20"
      [field]="form().newPassword"
      [submitted]="submitted()"
    />
    @if (withRules()) {
      <ul>
        @for (rule of rules(); track rule.text) {
          <li [class.kept]="rule.kept" [class.broken]="submitted() && !rule.kept">{{ rule.kept ? '✓' : '●' }} {{ rule.text }}</li>
        }
      </ul>
    }
    <text-field
      type="password"
      autocomplete="new-password"
      [label]="confirmationLabel()"
      [maxlength]="20"
      [field]="form().passwordConfirmation"
      [submitted]="submitted()"
      [invalid]="form()().invalid()"
      (entered)="entered.emit()"
    />
    @if (submitted() && hints().length) {
      <div role="alert">
        @for (hint of hints(); track hint) {
          <p>{{ hint }}</p>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    p {
      margin: 0;
      padding: 0 var(--space-m) var(--space-xs);
      font-size: var(--font-s);
      color: var(--red);
    }
    ul {
      margin: 0 0 var(--space-s);
      padding: 0 var(--space-m);
      list-style: none;
      font-size: var(--font-s);
      color: var(--text-soft);
    }
    .kept {
      color: var(--green);
    }
    .broken {
      color: var(--red);
    }
  `,
  imports: [TextField],
})
export class NewPassword {
  readonly form = input.required<NewPasswordFields>();
  readonly label = input('EMAIL_CONFIRMATION.PASSWORD');
  readonly confirmationLabel = input('EMAIL_CONFIRMATION.CONF_PASSWORD');
  readonly submitted = input(false);
  readonly withRules = input(false, { transform: booleanAttribute });
  /** Enter was pressed in the confirmation. */
  readonly entered = output();

  /**
   * An empty password keeps no rule, whatever its errors say. "abc1" is too short but has a letter
   * and a digit, so only the second rule is ticked; "abcd1234" ticks both.
   */
  protected readonly rules = computed(() => {
    const password = this.form().newPassword();
    const failures = password.errors().map(({ kind }) => kind);
    return RULES.map(({ kinds, text }) => ({ text, kept: !!password.value() && !kinds.some((kind) => failures.includes(kind)) }));
  });
  protected readonly hints = computed(() => {
    const form = this.form();
    // A mismatch is reported on the form itself, not on a field, so all three states are read. A
    // kind that both fields report still gives one hint, since the texts are filtered, not the
    // errors.
    const failures = [form, form.newPassword, form.passwordConfirmation].flatMap((field) =>
      field()
        .errors()
        .map(({ kind }) => kind),
    );
    // With the rules in view, their texts would otherwise appear twice.
    const hints = this.withRules() ? [SAME] : [...RULES, SAME];
    return hints.filter(({ kinds }) => kinds.some((kind) => failures.includes(kind))).map(({ text }) => text);
  });
}
