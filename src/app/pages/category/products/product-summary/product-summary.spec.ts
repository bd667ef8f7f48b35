/*
 * Renders ProductSummary with different sale limits and checks its text on stock. With the control
 * on, a quota of 0, -3 or null reads as sold out, but null beside a daily quota shows nothing.
 */
import { TestBed } from '@angular/core/testing';
import { Product } from '../../../../services/menu/product';
import { ProductSummary } from './product-summary';

it.each([
  [{ availabilityControl: true, quota: 1 }, '(1 disponível)'],
  [{ availabilityControl: true, quota: 2 }, '(2 disponíveis)'],
  [{ availabilityControl: true, quota: 0 }, 'ESGOTADO!'],
  [{ availabilityControl: true, quota: -3 }, 'ESGOTADO!'],
  [{ availabilityControl: true, quota: null }, 'ESGOTADO!'],
  [{ availabilityControl: true, quota: null, quotaByDay: 20 }, undefined],
  [{ availabilityControl: false, quota: 5 }, undefined],
])('tells of %o what is left: %s', (limits, expected) => {
  const fixture = TestBed.createComponent(ProductSummary);
  fixture.componentRef.setInput('product', new Product({ id: 1, ...limits }));
  fixture.detectChanges();
  // Either class may hold the text; with neither present the result is undefined.
  const stock = (fixture.nativeElement as HTMLElement).querySelector('.stock, .sold-out');
  expect(stock?.textContent?.trim()).toBe(expected);
});
