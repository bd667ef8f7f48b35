/*
 * Guides the user through connecting an own domain: it checks the hostname being typed, offers the
 * DNS records to be copied and warns of the wait. The field belongs to the parent's form, so
 * typing here changes the parent's values directly.
 */
import { Component, computed, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { addIcons } from 'ionicons';
import { copyOutline } from 'ionicons/icons';
import { Environment } from '../../../core/settings';
import { html } from '../../../core/text/markup';
import { validateHostname } from '../../../services/place/meta-pixel-config';
import { copyText } from '../../../shared/copy-text';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { IconButton } from '../../../shared/icon-button/icon-button';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { TextField } from '../../../shared/fields/text-field/text-field';

/** What it takes for customers to reach a store by its own domain. */
@Component({
  selector: 'domain-steps',
  templateUrl: './domain-steps.html',
  styleUrl: './domain-steps.css',
  imports: [CardSection, HintBox, IconButton, TextField],
})
export class DomainSteps {
  readonly hostname = input.required<() => FieldState<string>>();
  readonly submitted = input(false);

  /**
   * The first call reads the input, the second asks the field for its state. The result is falsy
   * while the text is no valid hostname.
   */
  protected readonly host = computed(() => validateHostname(this.hostname()().value()));
  /**
   * Tells an empty field from one with a wrong hostname, since the check alone can't separate
   * them.
   */
  protected readonly isTyped = computed(() => !!this.hostname()().value());
  protected readonly records = [
    { type: 'A', value: Environment.hostingAddress },
    { type: 'TXT', value: 'hosting-site=tavimor' },
  ];
  protected readonly copy = copyText();
  protected readonly waitHint = html`Quando acessar seu domínio, se a página da Tavimor carregar, mas os dados da sua loja não, por favor aguarde. Esse processo pode levar até <b>48 horas</b> para que as configurações sejam validadas.`;

  constructor() {
    addIcons({ copyOutline });
  }
}
