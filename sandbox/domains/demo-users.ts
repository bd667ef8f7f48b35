/*
 * Holds the accounts for the demonstration and writes them into Accounts when the world is seeded.
 * seedUsers walks demoUsers in order, adds an active user or, for a pending one, an invitation,
 * and then joins that user to each store or place it works for.
 */
import {
  Accounts,
  ADMIN,
  ATTENDANT,
  DELIVERYMAN,
  KITCHEN,
  MANAGER,
  userStatus,
  type Authority,
  type Owner,
} from '../world/accounts.ts';
import { cpf } from '../world/documents.ts';
import type { World } from '../world/world.ts';

export const demoPassword = 'console123';

/** Who may sign in, for the demonstration; the start prints them. */
export const demoUsers: {
  username: string;
  name: string;
  about: string;
  /**
   * Each pair says where somebody works and with which authority; an empty list makes a user who
   * belongs nowhere.
   */
  works: [Owner, Authority][];
  pending?: true;
}[] = [
  {
    username: 'admin@exemplo.com.br',
    name: 'Alice Moreira',
    about: 'administradora de duas lojas e de uma praça de alimentação',
    works: [
      [{ store: 101 }, ADMIN],
      [{ store: 102 }, ADMIN],
      [{ place: 11 }, ADMIN],
    ],
  },
  { username: 'gerente@exemplo.com.br', name: 'Bruno Tavares', about: 'gerente', works: [[{ store: 101 }, MANAGER]] },
  {
    username: 'atendente@exemplo.com.br',
    name: 'Carla Nunes',
    about: 'atendente',
    works: [[{ store: 101 }, ATTENDANT]],
  },
  { username: 'cozinha@exemplo.com.br', name: 'Davi Prado', about: 'cozinha', works: [[{ store: 101 }, KITCHEN]] },
  {
    username: 'entregador@exemplo.com.br',
    name: 'Edu Ramos',
    about: 'entregador',
    works: [[{ store: 101 }, DELIVERYMAN]],
  },
  {
    username: 'local@exemplo.com.br',
    name: 'Flávia Costa',
    about: 'administradora só da praça',
    works: [[{ place: 11 }, ADMIN]],
  },
  {
    username: 'rede@exemplo.com.br',
    name: 'Gustavo Leal',
    about: 'administrador de uma rede de lojas',
    works: [103, 104, 105, 106, 107, 108, 109].map((store): [Owner, Authority] => [{ store }, ADMIN]),
  },
  { username: 'semloja@exemplo.com.br', name: 'Helena Dias', about: 'sem loja', works: [] },
  {
    username: 'pendente@exemplo.com.br',
    name: 'Igor Maia',
    about: 'ainda não ativou a conta',
    works: [[{ store: 101 }, ATTENDANT]],
    pending: true,
  },
];

export function seedUsers(world: World): void {
  const accounts = world.use(Accounts);
  // The position in the list goes into the data: index 0 gets cpf(1) and phone 11900001010, index
  // 7 gets cpf(8) and 11900001017. Inserting or moving an entry therefore changes both values for
  // the entries whose position shifts.
  demoUsers.forEach(({ username, name, works, pending }, index) => {
    // An invited user is given only a name and a username here; demoPassword, the ACTIVE status,
    // cpf and phone go to the others alone.
    const user = pending
      ? accounts.invite('newEstablishmentUser', name, username)
      : accounts.users.add({
          name,
          username,
          password: demoPassword,
          status: userStatus.ACTIVE,
          cpf: cpf(index + 1),
          ddiPhone: '55',
          phone: `119000010${10 + index}`,
          rolesVersion: 0,
        });
    // Runs for invited users too, so their membership is in place before they activate the
    // account.
    for (const [owner, authority] of works) accounts.join(user, owner, authority);
  });
}
