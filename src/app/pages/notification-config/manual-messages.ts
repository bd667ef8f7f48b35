/*
 * Builds the instructions for sending messages by hand as one block of markup: a heading and a
 * list of four steps. The flag picks between the wording for WhatsApp Web and that for the phone
 * app.
 */
import { Environment } from '../../core/settings';
import { html, Markup } from '../../core/text/markup';

/** How the staff send messages from their own messaging app, on a computer or on a phone. */
export function describeManualMessages(onComputer: boolean): Markup {
  // This step is the same in both variants and comes second in each, so it is written once and
  // nested as markup.
  const account = html`<li>Configure com uma conta preferencialmente do <b>seu estabelecimento</b>.</li>`;
  const steps = onComputer
    ? html`<li>Configure o <a href="${Environment.messagingWeb}" target="_blank" rel="noopener">WhatsApp Web</a> no seu computador.</li>${account}<li>Ao realizar uma ação que seja preciso notificar o seu cliente, como criar uma reserva ou inserir um cliente na fila, a página do WhatsApp será aberto para poder enviar os dados para seu cliente.</li><li>Após enviar a mensagem, basta retornar para a plataforma da Tavimor.</li>`
    : html`<li>Instale o aplicativo do WhatsApp no seu celular.</li>${account}<li>Ao realizar uma ação que seja preciso notificar o seu cliente, como criar uma reserva ou inserir um cliente na fila, o aplicativo do WhatsApp será aberto para poder enviar os dados para seu cliente.</li><li>Após enviar a mensagem, basta retornar para o aplicativo Tavimor.</li>`;
  return html`<b>Como funciona?</b><ul>${steps}</ul>`;
}
