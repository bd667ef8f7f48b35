/*
 * Runs both document checks over one table of texts: masked and bare, wrong check digits, a digit
 * short, one digit repeated, empty, and a CPF given as CNPJ.
 */
import { isCnpj, isCpf } from './documents';

it.each([
  [isCpf, '529.982.247-25', true],
  [isCpf, '52998224725', true],
  [isCpf, '111.444.777-35', true],
  [isCpf, '529.982.247-24', false],
  [isCpf, '529.982.247-2', false],
  [isCpf, '111.111.111-11', false],
  [isCpf, '', false],
  [isCnpj, '11.222.333/0001-81', true],
  [isCnpj, '11.444.777/0001-61', true],
  [isCnpj, '11.222.333/0001-18', false],
  [isCnpj, '00.000.000/0000-00', false],
  [isCnpj, '529.982.247-25', false],
])('%o accepts %s: %s', (accepts, text, valid) => {
  expect(accepts(text)).toBe(valid);
});
