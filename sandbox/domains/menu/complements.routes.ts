/*
 * Serves the endpoints for a product's complements and the options inside them. Writes go through
 * `productEditors`, which finds the owning product from the id in the named field and refuses when
 * its creator has locked it; the protected list of options needs `menuStaff` alone. Adding and
 * editing share `complementDetails` and `optionDetails`, which validate the input before a record
 * is touched.
 */
import { anyone } from '../../access.ts';
import { created, malformed } from '../../http/answers.ts';
import type { Fields } from '../../http/fields.ts';
import { route, type Route } from '../../http/router.ts';
import { menuStaff, productEditors } from './access.ts';
import { chargeOptions, freeName, Menu, nextPosition, type Complement, type ComplementOption } from './menu.ts';

function complementDetails(input: Fields): Omit<Complement, 'id' | 'productId' | 'ordination'> {
  const [min, max] = [input.number('min'), input.number('max')];
  const chargeOption = input.number('chargeOption');
  // A `min` of 0 is fine but a `max` of 0 is not: 0 and 1 pass, 0 and 0 fail on `max < 1`, 2 and 1
  // fail on `max < min`.
  if (min < 0 || max < 1 || max < min) throw malformed('Quantidade inválida.');
  if (!Object.values<number>(chargeOptions).includes(chargeOption)) throw malformed('Campo inválido: chargeOption');
  // Neither `productId` nor `ordination` is returned, so an edit leaves the complement on its
  // product and in its place.
  return { name: input.text('name'), chargeOption, min, max };
}

/**
 * `group` holds the options the name is compared with; `old` is the option being edited and is
 * left out when adding.
 */
function optionDetails(
  input: Fields,
  group: ComplementOption[],
  old?: ComplementOption,
): Omit<ComplementOption, 'id' | 'complementId'> {
  const name = freeName(input, group, old, 'COMPLEMENTOPTION.NAME_ALREADY_EXISTS');
  // A missing price means 0 on edits too: an option at 7 saved again without a price ends at 0.
  const price = input.maybeNumber('price') ?? 0;
  if (price < 0) throw malformed('Preço inválido.');
  return { name, description: input.maybeText('description'), price, status: input.text('status') };
}

export const complementRoutes: Route[] = [
  route('GET v1/public/complements', anyone, ({ world, input }) => {
    const menu = world.use(Menu);
    return menu
      .complementsOf(input.number('productId'))
      .map((complement) => ({ ...complement, amount: menu.optionsOf(complement.id).length }));
  }),
  route('POST v1/protected/complements', productEditors('PRODUCT', 'productId'), ({ world, input }) => {
    const menu = world.use(Menu);
    const productId = input.number('productId');
    // Read before `add`, so the new complement does not count towards its own position.
    const ordination = nextPosition(menu.complementsOf(productId), 'ordination');
    const complement = menu.complements.add({ productId, ordination, ...complementDetails(input) });
    return created('v1/protected/complements', complement.id);
  }),
  route('PUT v1/protected/complements', productEditors('COMPLEMENT', 'id'), ({ world, input }) => {
    Object.assign(world.use(Menu).complements.get(input.number('id')), complementDetails(input));
  }),
  route('DELETE v1/protected/complements/{id}', productEditors('COMPLEMENT', 'id'), ({ world, input }) =>
    world.use(Menu).remove('COMPLEMENT', input.number('id')),
  ),
  route('POST v1/protected/complements/duplicate', productEditors('COMPLEMENT', 'complementId'), (call) => {
    const menu = call.world.use(Menu);
    const complement = menu.complements.get(call.input.number('complementId'));
    const ordination = nextPosition(menu.complementsOf(complement.productId), 'ordination');
    // The copy stays on the same product, placed by `nextPosition`, and "Molho" becomes "Molho
    // (cópia)".
    const copy = menu.copyComplement(complement, { name: `${complement.name} (cópia)`, ordination });
    return created('v1/protected/complements', copy.id);
  }),

  route('GET v1/protected/complementOptions', menuStaff('COMPLEMENT', 'complementId'), ({ world, input }) =>
    world.use(Menu).optionsOf(input.number('complementId')),
  ),
  route('POST v1/protected/complementOptions', productEditors('COMPLEMENT', 'complementId'), ({ world, input }) => {
    const menu = world.use(Menu);
    const complementId = input.number('complementId');
    const option = menu.options.add({ complementId, ...optionDetails(input, menu.optionsOf(complementId)) });
    return created('v1/protected/complementOptions', option.id);
  }),
  route('PUT v1/protected/complementOptions', productEditors('COMPLEMENT_OPTION', 'id'), ({ world, input }) => {
    const menu = world.use(Menu);
    const option = menu.options.get(input.number('id'));
    // The siblings are found through the stored `complementId`, so an edit cannot move the option
    // to another complement.
    Object.assign(option, optionDetails(input, menu.optionsOf(option.complementId), option));
  }),
  route('DELETE v1/protected/complementOptions/{id}', productEditors('COMPLEMENT_OPTION', 'id'), ({ world, input }) =>
    world.use(Menu).remove('COMPLEMENT_OPTION', input.number('id')),
  ),
];
