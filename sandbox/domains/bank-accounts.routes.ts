/*
 * Serves the bank account of a store or place: reading it, choosing from the banks and saving the
 * form. `BankAccounts` holds the records, one for each owner, and works out their status from the
 * world's clock. Other domains get the status and the missing-account notice through `storeFields`
 * and `pendencies`, while the `paymentAccount` event lets tests force a status. Seeding reads the
 * stores, so they have to be seeded first.
 */
import { signedIn, staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER, type Owner } from '../world/accounts.ts';
import { accountStatuses, BankAccounts } from './bank-accounts.ts';
import { cpf } from '../world/documents.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';

/**
 * Names the input fields for `staff`, which checks the caller's role for both owners when both are
 * sent.
 */
const owner = { store: 'storeId', place: 'placeId' };
/**
 * The store wins when both ids come. The result has a single key, `{ store: 101 }` or `{ place: 7
 * }`, as `BankAccounts` finds accounts by comparing the owner's JSON.
 */
const ownerOf = ({ input }: Call): Owner => {
  const store = input.maybeNumber('storeId');
  return store === undefined ? { place: input.number('placeId') } : { store };
};

/**
 * Ids follow the position, from 1501 to 1515, so a new bank belongs at the end: anywhere else it
 * would shift the ids after it.
 */
const banks = [
  'Banco Araucária',
  'Banco do Planalto',
  'Cooperativa Ipê',
  'Banco Maré',
  'Banco Digital Jacarandá',
  'Banco Aroeira',
  'Banco da Serra',
  'Banco do Cerrado',
  'Banco Gralha Azul',
  'Banco São Francisco',
  'Caixa do Litoral',
  'Cooperativa de Crédito Sertão',
  'Cooperativa Pequi',
  'Ipê Roxo Pagamentos',
  'Jatobá Instituição de Pagamento',
].map((name, index) => ({ id: 1501 + index, name, status: 1 }));

/** Accounts from before the payment accounts have none. */
const representative = {
  id: 1551,
  name: 'Alice Moreira',
  email: 'admin@exemplo.com.br',
  document: cpf(1),
  birthdate: '1984-03-10',
  monthlyIncome: 9_500,
  professionalOccupation: 'Administradora',
  phone: { areaCode: '11', phoneNumber: '900002001' },
  address: {
    id: 1552,
    zipCode: '01310100',
    street: 'Avenida Paulista',
    number: '900',
    complement: 'Apto 42',
    neighborhood: 'Bela Vista',
    landmark: '-',
    city: 'São Paulo',
    state: 'SP',
    country: 'BR',
  },
};

/**
 * Serves both POST and PUT: an owner's first save opens an account, and a later one replaces the
 * details whole but keeps id and status.
 */
function save(call: Call): object {
  const { world, input } = call;
  // The values read are dropped; the calls are there to refuse a form that lacks one of these
  // fields.
  for (const field of ['accountOwner', 'agency', 'accountNumber', 'accountType']) input.text(field);
  const bank = banks.find(({ id }) => id === input.record('bank').number('id'));
  if (!bank) throw malformed('Campo inválido: bank');
  // The listed bank replaces the one sent, so only its id counts, not a name that came with it.
  const { id, details } = world.use(BankAccounts).save(ownerOf(call), { ...input.values, bank });
  // `id` comes last, so that one sent in the form can't hide the account's own.
  return { ...details, id };
}

export const bankAccounts: Domain = {
  routes: [
    route('GET v1/protected/bankAccount', staff(owner, ADMIN, MANAGER), (call) => {
      const account = call.world.use(BankAccounts).of(ownerOf(call));
      return account && { ...account.details, id: account.id };
    }),
    route('GET v1/protected/bankAccount/banks', signedIn, () => banks),
    route('POST v1/protected/bankAccount', staff(owner, ADMIN), save),
    route('PUT v1/protected/bankAccount', staff(owner, ADMIN, MANAGER), save),
  ],

  storeFields: (world, store) => ({ paymentProviderStatus: world.use(BankAccounts).statusOf({ store: store.id }) }),
  pendencies: (world, store) => (world.use(BankAccounts).of({ store: store.id }) ? [] : ['BANK_ACCOUNT']),

  events: {
    /** `id`: a store's. `event`: the status that its payment account gets, such as `ACTIVE` or `BLOCKED`; `close` leaves none. */
    paymentAccount(world, id, event) {
      const account = world.use(BankAccounts).of({ store: Number(id) });
      // Comes before the checks below, since `close` is no status and may also be asked for a
      // store without an account.
      if (event === 'close') return world.use(BankAccounts).close({ store: Number(id) });
      const status = accountStatuses.find((known) => known === event);
      if (!account || !status) throw refused('Conta ou situação desconhecida.');
      // Clearing `approvedAt` makes the status stick. With it, an account set to `BLOCKED` would
      // show as `WAITING_KYC` once the approval time had passed.
      Object.assign(account, { status, approvedAt: undefined });
    },
  },

  seed(world) {
    // Stores in another status get no account, so `pendencies` reports `BANK_ACCOUNT` for them.
    for (const store of world.use(Stores).stores.filter(({ status }) => status === 'ACTIVE')) {
      const account = world.use(BankAccounts).save(
        { store: store.id },
        {
          storeId: store.id,
          accountOwner: store.establishmentName,
          cnpj: store.cnpj,
          fullName: store.contactName,
          email: store.contactEmail,
          cellPhone: store.contactMobilePhone,
          agency: '0417',
          accountNumber: `20${store.id}`,
          accountNumberId: '6',
          accountType: 'CHECKING_ACCOUNT',
          companyType: 'COMPANY',
          bank: banks[0],
          revenue: 480_000,
          managingPartner: store.id === 101 ? representative : undefined,
        },
      );
      // `save` starts a new account with an approval due after 60,000 ms. Without a due time, the
      // seeded ones keep their status however far a test moves the clock.
      Object.assign(account, { status: store.allowOnlinePayment ? 'ACTIVE' : 'WAITING_APPROVAL', approvedAt: undefined });
    }
  },
};
