/*
 * Checks the text helpers from the outside. Language entries are set with `use` in place of a
 * fetched file, and then one hostile value goes through both the markup and the plain path. Masks
 * and version comparison are plain functions, so tables of input and result are enough for them.
 */
import { TestBed } from '@angular/core/testing';
import { html } from './markup';
import { buildPhoneLink, CPF_MASK, mask, maskWith, MaskType, unmask } from './masks';
import { Texts } from './texts';
import { compareVersions, VersionComparison } from './versions';

describe('texts that become markup', () => {
  const hostile = '<img src=x onerror=alert(1)> & Cia';
  const harmless = '&lt;img src=x onerror=alert(1)&gt; &amp; Cia';

  it('escape every value and every text that is not our own', () => {
    const texts = TestBed.inject(Texts);
    texts.use({ MENU: { REMOVE: 'Excluir <b>{{name}}</b>?' } });
    // The entry's own `<b>` survives, while the value filled into it is escaped.
    expect(texts.toHtml('MENU.REMOVE', { name: hostile })).toBe(`Excluir <b>${harmless}</b>?`);
    // No key matches this text, so it is shown itself and escaped like a value.
    expect(texts.toHtml(hostile)).toBe(harmless);
    // The inner `html` result is `Markup` and goes in as it is; escaping it again would show
    // `<br>` as text.
    expect(texts.toHtml(html`<i>${hostile}</i>${html`<br>`}`)).toBe(`<i>${harmless}</i><br>`);
  });

  it('stay as they are where plain text shows', () => {
    const texts = TestBed.inject(Texts);
    texts.use({ MENU: { REMOVE: 'Excluir {{name}}?' } });
    expect(texts.translate('MENU.REMOVE', { name: hostile })).toBe(`Excluir ${hostile}?`);
    // This key leads to a group of entries and not to a text, so it counts as not found and comes
    // back.
    expect(texts.translate('MENU')).toBe('MENU');
  });
});

describe('masks', () => {
  // In '12a45' the letter fits no "9" and stays first in the queue, so 4 and 5 are never reached,
  // yet the pattern's own signs are still written: '12..-'.
  it.each([
    ['12345678901', CPF_MASK, '123.456.789-01'],
    ['1234', CPF_MASK, '123.4'],
    ['123456789012345', CPF_MASK, '123.456.789-01'],
    ['12a45', CPF_MASK, '12..-'],
    ['abc1d', 'AA-#9', 'ab-c1'],
    ['--', CPF_MASK, undefined],
  ])('%s in %s', (value, pattern, masked) => expect(mask(value, pattern)).toBe(masked));

  it.each([
    [MaskType.CELLPHONE, '1234567890', '(12) 3456-7890'],
    [MaskType.CELLPHONE, '12345678901', '(12) 34567-8901'],
    [MaskType.CPF_CNPJ, '12345678901', '123.456.789-01'],
    [MaskType.CPF_CNPJ, '123456789012', '12.345.678/9012'],
  ])('choose the pattern by the digits, masked or not (%s, %s)', (type, value, masked) => {
    expect(maskWith({ type }, value)).toBe(masked);
    expect(maskWith({ type }, masked)).toBe(masked);
    expect(unmask(masked)).toBe(value);
  });

  it('give a dialable phone link', () => expect(buildPhoneLink('55', '(11) 98765-4321')).toBe('tel:+5511987654321'));
});

describe('versions', () => {
  const { IDENTICAL_VERSIONS, LOCAL_VERSION_HIGHER, REMOTE_VERSION_HIGHER } = VersionComparison;
  // Parts compare as numbers, so 10 beats 9. '2.38' loses to '2.38.0' only by having fewer parts,
  // and a part that is no number, as in '2.x', is passed over.
  it.each([
    ['2.9.0', '2.10.0', REMOTE_VERSION_HIGHER],
    ['2.38', '2.38.0', REMOTE_VERSION_HIGHER],
    ['2.38.0', '2.38.0', IDENTICAL_VERSIONS],
    ['2.39', '2.38.9', LOCAL_VERSION_HIGHER],
    ['2.x', '2.1', IDENTICAL_VERSIONS],
  ])('%s against %s', (local, remote, result) => expect(compareVersions(local, remote)).toBe(result));
});
