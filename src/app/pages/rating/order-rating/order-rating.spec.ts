/*
 * Renders the order page against a faked request and compares its visible text, one string for
 * each rating block or item. The open helper sets up the fakes, waits for the read to end and
 * flattens the page; the tests vary the ratings and the order. The mocks are shared by the tests,
 * so their calls are cleared before each one.
 */
import { TestBed } from '@angular/core/testing';
import { Navigator } from '../../../core/navigation/navigator';
import { Busy } from '../../../core/notices/busy';
import { Notices } from '../../../core/notices/notices';
import { Order } from '../../../services/order/order';
import { fakeRequest } from '../../../../testing/fake-request';
import { OrderRating } from './order-rating';

describe('OrderRating', () => {
  const pizza = { id: 1, productId: 7, quantity: 1, productName: 'Pizza', total: 2000 };
  // Pizza stands there twice under different ids, so one product rating has to serve two items.
  // Suco has no total.
  const order = new Order({
    id: 5,
    subOrders: [
      { orderItems: [pizza, { ...pizza, id: 2 }] },
      { orderItems: [{ productId: 8, quantity: 2, productName: 'Suco' }] },
    ],
  });
  const showToast = vi.fn();
  const close = vi.fn();

  async function open(ratings: object[] | undefined, shown = order): Promise<string[]> {
    const request = fakeRequest();
    request.answer = { ratings };
    // Overrides have to be in place before createComponent, since TestBed refuses them once it has
    // created something.
    TestBed.overrideProvider(Notices, { useValue: { showToast } });
    TestBed.overrideProvider(Navigator, { useValue: { close, canGoBack: () => false } });
    const page = TestBed.createComponent(OrderRating);
    page.componentRef.setInput('order', shown);
    page.detectChanges();
    await vi.waitUntil(() => !TestBed.inject(Busy).reading());
    await page.whenStable();
    // Holds only for orders with the id 5, so an order passed as shown needs that id too.
    expect(request.calls[0]).toContain('orderId=5');
    const element = page.nativeElement as HTMLElement;
    return [...element.querySelectorAll('card-section > given-rating, li')].map((part) =>
      [...part.querySelectorAll('item-lines, p, small, rating-stars, .item > span')]
        .map((line) => (line.getAttribute('aria-label') ?? line.textContent).replace(/\s+/g, ' ').trim())
        .join('; '),
    );
  }
  beforeEach(() => vi.clearAllMocks());

  it('pairs each item with the rating of its product', async () => {
    // Product 7 is rated twice and the first rating, 4.5, wins for both pizzas. The second answer
    // and the TAVIMOR rating leave no trace in the expected text.
    const answers = [{ comment: 'Obrigada!' }, { comment: 'De novo' }];
    expect(
      await open([
        { type: 'TAVIMOR', star: 1 },
        { type: 'PRODUCT', productId: 7, star: 4.5, comment: 'Boa', status: 'WAITING_APPROVAL' },
        { type: 'PRODUCT', productId: 7, star: 1 },
        { type: 'ESTABLISHMENT', star: 5, comment: 'Ótimo', status: 'PUBLISH', answers },
      ]),
    ).toEqual([
      '5 de 5 estrelas; Ótimo; Obrigada!',
      '1x Pizza; R$ 2.000,00; Avaliou com:; 4,5 de 5 estrelas; Boa; RATING.WAITING_APPROVAL',
      '1x Pizza; R$ 2.000,00; Avaliou com:; 4,5 de 5 estrelas; Boa; RATING.WAITING_APPROVAL',
      '2x Suco; R$ 0,00; Não avaliado; 0 de 5 estrelas',
    ]);
  });

  it('shows the store alone for an order without parts', async () => {
    // An empty list of parts still lets the page show, and the one product rating keeps it from
    // closing.
    expect(await open([{ type: 'PRODUCT', star: 5 }], new Order({ id: 5, subOrders: [] }))).toEqual([
      'Não avaliado; 0 de 5 estrelas',
    ]);
  });

  it.each([[[]], [undefined]])('closes when there are no ratings: %o', async (ratings) => {
    expect(await open(ratings)).toEqual([]);
    expect(showToast).toHaveBeenCalledWith('Falha ao obter as avaliações.', undefined, undefined);
    expect(close).toHaveBeenCalledOnce();
  });
});
