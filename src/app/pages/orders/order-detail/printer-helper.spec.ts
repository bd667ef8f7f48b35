/*
 * Checks the receipt that getTemplateOrder builds by parsing its HTML and comparing the text of
 * paragraphs and table rows in document order. A test spreads its own fields over a shared base
 * order, so whatever it does not name comes from there. The Portuguese texts are loaded before
 * each test because the expected lines are the translated wording itself.
 */
import { TestBed } from '@angular/core/testing';
import { Establishment } from '../../../core/session/establishment';
import { Place } from '../../../core/session/place';
import { Texts } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import portuguese from '../../../../../public/assets/i18n/pt.json';
import { PrinterHelper } from './printer-helper';

/**
 * The house number '0' is expected as 'S/N' in a store's heading, while the same number in PLACE
 * is expected to print as '0'.
 */
const STORE = new Establishment({ id: 1, tradeName: 'Cantina', street: 'Rua A', number: '0', city: 'São Paulo', state: 'SP' });
const PLACE = new Place({ id: 2, tradeName: 'Praça', street: 'Rua B', number: '0' });
/**
 * Two complement groups with two options each, so that a receipt showing just the first group or
 * the first option fails.
 */
const item = {
  id: 1,
  quantity: 2,
  productName: 'Pizza',
  total: 42.5,
  note: 'sem sal',
  complements: [
    {
      complementOptions: [
        { quantity: 1, name: 'Bacon' },
        { quantity: 3, name: 'Alho' },
      ],
    },
    {
      complementOptions: [
        { quantity: 1, name: 'Borda' },
        { quantity: 1, name: 'Azeite' },
      ],
    },
  ],
};
const part = {
  orderNumber: 7,
  status: 'IN_QUEUE',
  productsTotal: 42.5,
  store: { tradeName: 'Massas', establishmentPhone: '1133334444' },
  orderItems: [item],
};
/**
 * Has no payment or pickup fields; cases that leave them out test the fallbacks. The order number
 * is set on the part alone, yet the heading is expected to show it.
 */
const base = {
  id: 9,
  orderDate: '2024-03-05T14:30:00',
  customerName: 'Ana',
  customerPhone: '11999998888',
  status: 'IN_QUEUE',
  total: 42.5,
  subOrders: [part],
};

describe('receipt', () => {
  /** Its lines as read on paper; struck-through amounts stand between "~". */
  function print(fields: object, issuer: Establishment | Place | null = STORE): string[] {
    // A field given as undefined still overwrites the one in base, which is how the last test
    // removes values.
    const order = new Order({ ...base, ...fields });
    // No issuer is passed as null because undefined would bring in the default STORE; it is turned
    // back into undefined here.
    const text = TestBed.inject(PrinterHelper).getTemplateOrder(order, issuer instanceof Place, issuer ?? undefined);
    const page = new DOMParser().parseFromString(text, 'text/html');
    // Striking through is a CSS class and would be lost in textContent, so the mark has to be
    // written into the text before the lines are read.
    page.querySelectorAll('.canceled').forEach((amount) => (amount.textContent = `~${amount.textContent}~`));
    // A row's cells are joined with '|', and empty cells keep their place: an option row reads
    // '|1x Bacon|'.
    return [...page.querySelectorAll('p, tr')].map((line) =>
      [...(line.matches('tr') ? line.children : [line])]
        .map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())
        .join('|'),
    );
  }
  // Cuts from the first line with that start up to the two closing lines, the thanks and the
  // fiscal note. A start that is not found gives an empty list, since slicing from -1 would return
  // unrelated lines.
  const from = (lines: string[], start: string): string[] => {
    const first = lines.findIndex((line) => line.startsWith(start));
    return first < 0 ? [] : lines.slice(first, -2);
  };

  beforeEach(() => TestBed.inject(Texts).use(portuguese));

  const CASH = { paymentMethod: 'LOCAL_MONEY', paymentStatus: 'PENDING', pickupOption: 'DELIVERY' };
  const due = ['Cobrar do cliente: R$ 42,50'];
  const nothingDue = ['Cobrar do cliente: R$ 0,00 (pedido já está pago)'];
  // Change is 50 - 42.50 = 7.50 and is mentioned for an unpaid cash delivery. A changeFor of 0
  // says that none is needed, a missing one says nothing, and an order picked up at the counter
  // gets no such line even with 50 given.
  it.each([
    [
      'cash with change',
      { ...CASH, changeFor: 50 },
      'Receber depois com Dinheiro',
      [...due, 'Levar R$ 7,50 de troco para o cliente (irá pagar R$ 50,00)'],
    ],
    ['cash without change', { ...CASH, changeFor: 0 }, 'Receber depois com Dinheiro', [...due, 'Não precisa de troco']],
    ['cash, change not asked', CASH, 'Receber depois com Dinheiro', due],
    ['cash at the counter', { ...CASH, pickupOption: 'TO_GO', changeFor: 50 }, 'Receber depois com Dinheiro', due],
    [
      'cash already received',
      { ...CASH, paymentStatus: 'PAID', changeFor: 50 },
      'Pago para o estabelecimento em dinheiro',
      nothingDue,
    ],
    ['card paid online', { paymentMethod: 'APP_CREDIT_CARD', paymentStatus: 'PAID' }, 'Pago pelo aplicativo Tavimor', nothingDue],
    ['Pix paid online', { paymentMethod: 'PIX', paymentStatus: 'PAID' }, 'Pago de forma online com Pix', nothingDue],
    [
      'debit card paid at the store',
      { paymentMethod: 'LOCAL_DEBIT_CARD', paymentStatus: 'PAID' },
      'Pago para o estabelecimento com cartão de débito',
      nothingDue,
    ],
    [
      'online card not paid yet',
      { paymentMethod: 'APP_CREDIT_CARD', paymentStatus: 'PENDING' },
      'Receber depois com Cartão de crédito (online)',
      due,
    ],
    ['unknown method', { paymentMethod: 'BARTER', paymentStatus: 'PENDING' }, 'Receber depois com Não informado', due],
    ['no payment data', {}, 'Receber depois com Não informado', due],
    ['paid, method unknown', { paymentStatus: 'PAID' }, 'Não informado', nothingDue],
  ])('tells what to collect: %s', (_, fields, method, lines) => {
    expect(from(print(fields), 'Forma de pagamento')).toEqual([`Forma de pagamento: ${method}`, ...lines]);
  });

  // Carries both a street and a car, so each way of handing over has to pick its own fields.
  const address = {
    street: 'Rua C',
    number: '5',
    city: 'Santos',
    state: 'SP',
    zipCode: '11000000',
    car: 'Gol prata',
    description: 'ABC1D23',
  };
  it.each([
    ['DELIVERY', address, ['Forma de retirada: Delivery', 'Endereço: Rua C, 5, Santos - SP']],
    ['DELIVERY', undefined, ['Forma de retirada: Delivery', 'Endereço: -']],
    ['DRIVE_IN', address, ['Forma de retirada: Drive-in / Drive-thru', 'Veículo: Gol prata - ABC1D23']],
    ['DRIVE_IN', { car: 'Gol prata' }, ['Forma de retirada: Drive-in / Drive-thru', 'Veículo: Gol prata']],
    ['TO_GO', address, ['Forma de retirada: Retirar no local']],
    [undefined, undefined, []],
  ])('tells how it is handed over: %s, %o', (pickupOption, deliveryAddress, lines) => {
    const text = print({ pickupOption, deliveryAddress });
    // Seven heading lines come before the pickup block, from the issuer's name to the note on the
    // customer's phone. Without a pickup option the table head itself stands at index 7 and the
    // slice is empty.
    expect(text.slice(7, text.indexOf('Qtd|Item|Preço'))).toEqual(lines);
  });

  // The delivery fee of 0 must still be printed, and the total stays 42.50 despite the discount of
  // 5 because the receipt prints the order's own figures without calculating.
  it('heads a store’s receipt, keeps the customer’s phone back and lists every option and note', () => {
    expect(print({ pickupOption: 'DELIVERY', deliveryFee: 0, discount: 5, couponCode: 'OI' })).toEqual([
      'Cantina',
      'Endereço: Rua A, S/N, São Paulo - SP',
      'Telefone: 1133334444',
      'Pedido: #7',
      'Data: 05/03/2024 às 14:30',
      'Cliente: Ana',
      'Telefone: Veja com o estabelecimento se precisar dessa informação',
      'Forma de retirada: Delivery',
      'Endereço: -',
      'Qtd|Item|Preço',
      '2|Pizza|R$42,50',
      '|1x Bacon|',
      '|3x Alho|',
      '|1x Borda|',
      '|1x Azeite|',
      '|Obs: sem sal|',
      'Subtotal|R$ 42,50',
      'Cupom de desconto|- R$ 5,00',
      'Taxa de entrega|R$ 0,00',
      'Total|R$ 42,50',
      'Forma de pagamento: Receber depois com Não informado',
      'Cobrar do cliente: R$ 42,50',
      'Obrigado pela preferência',
      '** Não é documento fiscal **',
    ]);
  });

  const plain = { ...part, orderItems: [] };
  const cancelled = { ...plain, status: 'CANCELED_BY_ESTABLISHMENT' };
  const ofPlace = { place: { phone: '1155556666' }, orderNumber: 3 };
  it('tells a place’s stores apart and marks the one that cancelled', () => {
    // The second part has no store, so '-' takes the place of its name. Its subtotal is struck
    // through, but the total is not, as the order as a whole still stands.
    const lines = print({ ...ofPlace, subOrders: [plain, { ...cancelled, store: undefined }] }, PLACE);
    expect(lines.slice(0, 4)).toEqual(['Praça', 'Endereço: Rua B, 0', 'Telefone: 1155556666', 'Pedido: #3']);
    expect(from(lines, 'Massas').slice(0, 7)).toEqual([
      'Massas',
      'Qtd|Item|Preço',
      'Subtotal|R$ 42,50',
      '- (Pedido Cancelado)',
      'Qtd|Item|Preço',
      'Subtotal|~R$ 42,50~',
      'Total|R$ 42,50',
    ]);
  });

  it('marks a cancelled order once', () => {
    // With the whole order cancelled, the banner replaces the mark beside the store's name, and
    // both subtotal and total are struck through.
    const lines = print({ ...ofPlace, status: 'CANCELED_BY_CUSTOMER', subOrders: [cancelled] }, PLACE);
    expect(from(lines, '---').slice(0, 5)).toEqual([
      '--- PEDIDO CANCELADO ---',
      'Massas',
      'Qtd|Item|Preço',
      'Subtotal|~R$ 42,50~',
      'Total|~R$ 42,50~',
    ]);
  });

  it('prints markup in names and notes as text', () => {
    // Had this been parsed as markup, the tag would be missing from textContent and the line would
    // no longer contain the string.
    const hostile = '<img src=x onerror="alert(1)"> & \'Ana\'';
    const hostileItem = {
      quantity: 1,
      productName: hostile,
      note: hostile,
      complements: [{ complementOptions: [{ quantity: 1, name: hostile }] }],
    };
    const fields = {
      customerName: hostile,
      pickupOption: 'DRIVE_IN',
      deliveryAddress: { car: hostile },
      subOrders: [{ ...part, orderItems: [hostileItem] }],
    };
    const lines = print(fields, new Establishment({ tradeName: hostile, street: hostile }));
    // The seven are the issuer's name and address, the customer, the vehicle, the product, its
    // option and its note. The count changes if the receipt prints one of them in another place.
    expect(lines.filter((line) => line.includes(hostile))).toHaveLength(7);
  });

  it('leaves out what is not known', () => {
    // The null issuer and the undefined fields have to leave bare labels behind, not the words
    // undefined, null or NaN.
    const lines = print({ subOrders: undefined, customerName: undefined, orderDate: undefined, total: undefined }, null);
    expect(lines.slice(0, 6)).toEqual(['', 'Endereço:', 'Telefone:', 'Pedido: #', 'Data:', 'Cliente:']);
    expect(lines.join()).not.toMatch(/undefined|NaN|null/);
  });
});
