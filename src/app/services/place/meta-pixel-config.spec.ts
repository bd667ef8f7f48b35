/*
 * Pins how typed domains are reduced to a bare host and how unreadable or coded tool settings are
 * taken in.
 */
import { MetaPixelConfig, validateHostname } from './meta-pixel-config';
import { readToolSettings, ToolStatus } from './tool';

// The URL parser lowercases hosts and turns "pão" into punycode; the space in "minha loja.com"
// makes it throw, which yields undefined.
it.each([
  ['Loja.Exemplo.com.br/cardapio?x=1', 'loja.exemplo.com.br'],
  ['https://loja.exemplo.com.br', 'loja.exemplo.com.br'],
  [' pão.exemplo.com.br ', 'xn--po-sia.exemplo.com.br'],
  ['minha loja.com', undefined],
  ['', undefined],
])('the domain of "%s" is %s', (typed, host) => expect(validateHostname(typed)).toBe(host));

it('settings that are no JSON count as none', () => {
  expect(readToolSettings({ referenceId: 1, type: 'STORE', key: 'META_PIXEL', value: '{broken' })).toEqual({});
  expect(new MetaPixelConfig({ id: '1', status: 'PENDING' }).status).toBe(ToolStatus.PENDING);
});
