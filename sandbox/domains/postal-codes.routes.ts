import { anyone } from '../access.ts';
import { malformed } from '../http/answers.ts';
import { route } from '../http/router.ts';
import type { Domain } from './domain.ts';

const known: Record<string, [logradouro: string, bairro: string, localidade: string, uf: string]> = {
  '01001000': ['Praça da Sé', 'Sé', 'São Paulo', 'SP'],
  '01310100': ['Avenida Paulista', 'Bela Vista', 'São Paulo', 'SP'],
  '20040002': ['Avenida Rio Branco', 'Centro', 'Rio de Janeiro', 'RJ'],
  // A town with one code for all its streets.
  '13690000': ['', '', 'Descalvado', 'SP'],
};

/** The public postal-code service, which is not part of the platform: no sign-in, no key. */
export const postalCodes: Domain = {
  routes: [
    route('GET /ws/{cep}/json', anyone, ({ input }) => {
      const cep = input.text('cep');
      if (!/^\d{8}$/.test(cep)) throw malformed('CEP inválido.');
      const address = known[cep];
      if (!address) return { erro: true };
      const [logradouro, bairro, localidade, uf] = address;
      return { cep: `${cep.slice(0, 5)}-${cep.slice(5)}`, logradouro, bairro, localidade, uf };
    }),
  ],
};
