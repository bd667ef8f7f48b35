/*
 * Turns an order into a complete HTML page and hands it to the printer. getTemplateOrder puts
 * together the heading, the pickup details, one block for each sub-order, the totals and the
 * payment, which private methods supply as Markup. Plain values put into an html template come out
 * as text, while nested Markup keeps its tags, so pieces must stay Markup until the final string
 * is taken.
 */
import { inject, Injectable } from '@angular/core';
import { Printer } from '../../../core/platform/printer';
import { Establishment } from '../../../core/session/establishment';
import { Place } from '../../../core/session/place';
import { html, Markup } from '../../../core/text/markup';
import { formatMoney } from '../../../core/text/plain';
import { Texts } from '../../../core/text/texts';
import { Order, OrderItem } from '../../../services/order/order';
import { PaymentMethod } from '../../../services/order/payment-method';
import { formatDue } from '../order-dates';
import { changeText } from './change-text';
import { RECEIPT_STYLE } from './receipt-style';

/**
 * The empty side of a condition. It is a Markup like the others because join reads the html of
 * every part it gets.
 */
const NOTHING = html``;
const BREAK = html`
  <br />
`;
const RULE = html`
  <hr />
`;
const CANCELLED = html`
  ${BREAK}
  <p class="text-center"><b>--- PEDIDO CANCELADO ---</b></p>
  ${BREAK}
`;

/**
 * The joined string is wrapped as it is, without going through the html template, so order data
 * must already have been put through html before it gets here. A missing list gives empty markup.
 */
const join = (parts: readonly Markup[] | undefined): Markup => new Markup((parts ?? []).map((part) => part.html).join(''));
const row = (quantity: unknown, description: unknown, price: unknown): Markup => html`
  <tr>
    <td class="quantity">${quantity}</td>
    <td class="description">${description}</td>
    <td class="price">${price}</td>
  </tr>
`;
/**
 * Two columns, unlike the three of row, so sums go into tables of their own. The class 'canceled'
 * is what RECEIPT_STYLE strikes through.
 */
const sum = (label: string, amount: string, cancelled = false): Markup => html`
  <tr>
    <td class="description">${label}</td>
    <td class="price${cancelled ? ' canceled' : ''}">${amount}</td>
  </tr>
`;

/** The paper ticket of an order, for the kitchen, the counter and whoever delivers it. */
@Injectable({ providedIn: 'root' })
export class PrinterHelper {
  private readonly printer = inject(Printer);
  private readonly texts = inject(Texts);

  /** @param storeOrPlace who issues it */
  printOrder(order: Order, isPlace: boolean, storeOrPlace: Establishment | Place | undefined): Promise<void> {
    return this.printer.print(`order-receipt-${order.id}`, this.getTemplateOrder(order, isPlace, storeOrPlace));
  }

  /**
   * The caller must keep isPlace and storeOrPlace in step, as nothing here compares them: the
   * heading follows storeOrPlace, while the phone and the store names follow isPlace.
   */
  getTemplateOrder(order: Order, isPlace: boolean, storeOrPlace: Establishment | Place | undefined): string {
    // For a store the phone comes from the first sub-order, so an order without sub-orders prints
    // the label alone.
    const phone = isPlace ? order.place?.phone : order.subOrders?.[0]?.store?.establishmentPhone;
    const body = html`
      ${RULE}
      <p class="text-center"><b>${storeOrPlace?.tradeName}</b></p>
      ${RULE}
      <p>Endereço: ${storeOrPlace?.getFullFormattedAddress()}</p>
      <p>Telefone: ${phone}</p>
      ${RULE}
      <p>Pedido: #${order.orderNumber}</p>
      <p>Data: ${formatDue(order, 'DD/MM/YYYY')}</p>
      <p>Cliente: ${order.customerName}</p>
      <p>Telefone: Veja com o estabelecimento se precisar dessa informação</p>
      ${BREAK} ${this.pickup(order)} ${order.isCancelled() ? CANCELLED : NOTHING}
      ${join(order.subOrders?.map((part) => this.part(part, isPlace, order.isCancelled())))} ${this.totals(order)}${RULE}
      ${this.payment(order)}${BREAK}
      <p class="text-center">Obrigado pela preferência</p>
      <p class="text-center">** Não é documento fiscal **</p>
      ${BREAK}${BREAK}
    `;
    return html`
      <!DOCTYPE html>
      <html lang="pt">
        <head>
          <meta charset="UTF-8" />
          <meta name="viewport" content="width=device-width, initial-scale=1.0" />
          <meta http-equiv="X-UA-Compatible" content="ie=edge" />
          <style type="text/css">
            ${RECEIPT_STYLE}
          </style>
        </head>
        <body>
          ${body}
        </body>
      </html>
    `.html;
  }

  /**
   * Without a pickup option the whole block is left out. Delivery and drive-in add a second line;
   * other options print just their translated name.
   */
  private pickup({ pickupOption, deliveryAddress: address }: Order): Markup {
    if (!pickupOption) {
      return NOTHING;
    }
    const how = html`
      <p>Forma de retirada: ${this.texts.translate(`ORDERS.${pickupOption}`)}</p>
    `;
    switch (pickupOption) {
      case 'DELIVERY':
        return html`
          ${how}
          <p>Endereço: ${address?.getFullFormattedAddress() ?? '-'}</p>
        `;
      // Joins what is known: 'Gol prata' and 'ABC1D23' give 'Gol prata - ABC1D23', a car alone
      // gives 'Gol prata', and a missing address gives '-'.
      case 'DRIVE_IN':
        return html`
          ${how}
          <p>Veículo: ${address ? [address.car, address.description].filter(Boolean).join(' - ') : '-'}</p>
        `;
      default:
        return how;
    }
  }

  /** One store's items. */
  private part(part: Order, isPlace: boolean, isWholeCancelled: boolean): Markup {
    const cancelled = part.isCancelled();
    // The mark is for one store dropping out of an order that goes on. When the whole order is
    // cancelled, the banner above has already said so.
    const mark = cancelled && !isWholeCancelled ? ' (Pedido Cancelado)' : '';
    const store = html`
      <p>
        <b>${part.store?.tradeName || '-'}</b>
        ${mark}
      </p>
    `;
    return html`
      ${BREAK} ${isPlace ? store : NOTHING}
      <table>
        <thead>
          <tr>
            <th class="quantity">Qtd</th>
            <th class="description">Item</th>
            <th class="price">Preço</th>
          </tr>
        </thead>
        <tbody>${join(part.orderItems?.map((item) => this.item(item)))}</tbody>
      </table>
      <div class="divider"></div>
      <table><tbody>${sum('Subtotal', formatMoney(part.productsTotal), cancelled)}</tbody></table>
    `;
  }

  private item({ quantity, productName, total, complements, note }: OrderItem): Markup {
    // The groups are flattened, so the options print as one run of rows under their product, in
    // the order of the groups.
    const options = (complements ?? []).flatMap(({ complementOptions }) => complementOptions ?? []);
    // Takes the space out of the item's price, so 'R$ 42,50' prints as 'R$42,50'; the sums keep
    // theirs.
    return join([
      row(quantity, productName, formatMoney(total).replace(' ', '')),
      ...options.map((option) => row('', `${option.quantity}x ${option.name}`, '')),
      note ? row('', `Obs: ${note}`, '') : NOTHING,
    ]);
  }

  /**
   * Nothing is added up here; the amounts are printed as the order holds them. A discount needs a
   * coupon code to appear. The fee is tested by type, not by truth, so a delivery with a fee of 0
   * still shows 'R$ 0,00'.
   */
  private totals(order: Order): Markup {
    const { discount, couponCode, deliveryFee, pickupOption, total } = order;
    return html`
      ${BREAK}
      <table>
        <tbody>
          ${discount && couponCode ? sum('Cupom de desconto', `- ${formatMoney(discount)}`) : NOTHING}
          ${typeof deliveryFee === 'number' && pickupOption === 'DELIVERY' ? sum('Taxa de entrega', formatMoney(deliveryFee)) : NOTHING}
          ${sum('Total', formatMoney(total), order.isCancelled())}
        </tbody>
      </table>
    `;
  }

  /** What is still to be collected from the customer: nothing, once the order is paid. */
  private payment(order: Order): Markup {
    const method = order.paymentMethod ?? PaymentMethod.UNINFORMED;
    // Any other status, a missing one included, goes on to the branch that tells the courier to
    // collect the full total.
    if (order.paymentStatus === 'PAID') {
      const paid =
        method.code === 'APP_CREDIT_CARD' ? 'Pago pelo aplicativo Tavimor' : this.texts.translate(method.descriptionPaid);
      return html`
        <p>Forma de pagamento: ${paid}</p>
        <p>
          <b>Cobrar do cliente: ${formatMoney(0)}</b>
          (pedido já está pago)
        </p>
      `;
    }
    // Worked out after the return for paid orders, so a paid receipt never mentions change. An
    // empty result leaves the paragraph out.
    const change = changeText(order);
    return html`
      <p>Forma de pagamento: Receber depois com ${this.texts.translate(method.description)}</p>
      <p><b>Cobrar do cliente: ${formatMoney(order.total)}</b></p>
      ${
        change
          ? html`
              <p>${change}</p>
            `
          : NOTHING
      }
    `;
  }
}
