/*
 * Serves a stored picture to anyone by its id and lets staff delete one. A delete names only the
 * picture, so ownerOf looks up its owner and the staff check takes the store or place from there.
 */
import { anyone, staff } from '../access.ts';
import { Answer, Refusal } from '../http/answers.ts';
import { route } from '../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER, type Owner } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';

const ownerOf = (world: World, id: number): Owner | undefined => world.use(Files).file(id)?.owner;

export const files: Domain = {
  routes: [
    route('GET /files/{id}', anyone, ({ world, input }) => {
      const file = world.use(Files).file(input.number('id'));
      if (!file) throw new Refusal(404, 'Arquivo não encontrado.');
      return new Answer(200, file.content, { 'Content-Type': file.type });
    }),
    route(
      'DELETE v1/protected/photos/{id}',
      staff(
        {
          store: ({ world, input }) => {
            const owner = ownerOf(world, input.number('id'));
            // A picture of a place yields undefined here and its id in the lookup below, and the
            // other way round for a store. An unknown picture yields undefined in both.
            return owner && 'store' in owner ? owner.store : undefined;
          },
          place: ({ world, input }) => {
            const owner = ownerOf(world, input.number('id'));
            return owner && 'place' in owner ? owner.place : undefined;
          },
        },
        ADMIN,
        MANAGER,
        ATTENDANT,
      ),
      ({ world, input }) => world.use(Files).remove(input.number('id')),
    ),
  ],
};
