/*
 * Renders ProductPrice with several sets of prices and checks the text that is struck through. The
 * expected amount is price - mainPrice + originalPrice, so mandatory options count in it too: 27 -
 * 25 + 30 gives 32,00.
 */
import { TestBed } from '@angular/core/testing';
import { Product } from '../../../../services/menu/product';
import { ProductPrice } from './product-price';

it.each([
  ['no promotion', { price: 25, mainPrice: 25, originalPrice: 25 }, undefined],
  ['a promotion', { price: 25, mainPrice: 25, originalPrice: 30 }, '30,00'],
  ['a promotion with mandatory options', { price: 27, mainPrice: 25, originalPrice: 30 }, '32,00'],
  ['options that reach the regular price', { price: 30, mainPrice: 25, originalPrice: 30 }, '35,00'],
  ['a regular price below the current one', { price: 25, mainPrice: 25, originalPrice: 20 }, undefined],
])('strikes the price without the promotion: %s', (_, prices, expected) => {
  const fixture = TestBed.createComponent(ProductPrice);
  fixture.componentRef.setInput('product', new Product({ id: 1, ...prices }));
  fixture.detectChanges();
  const struck = (fixture.nativeElement as HTMLElement).querySelector('s');
  // The last child is the text after the label for screen readers; without a struck price the
  // chain ends in undefined.
  expect(struck?.lastChild?.textContent?.trim()).toBe(expected);
});
