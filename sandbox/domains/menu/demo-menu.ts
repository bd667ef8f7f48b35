/*
 * Holds the demo menus as plain nested data: categories contain products, products contain
 * complements, and complements contain options. `dish` and `options` turn short argument lists
 * into those objects, and complements used by several products are constants placed in more than
 * one list. The main menu is built by a function because its sale periods depend on the world's
 * clock, while the small menus are fixed and keyed by store id. Nothing here writes to the world
 * or gives out ids, so a caller has to turn the entries into records.
 */
import type { World } from '../../world/world.ts';
import { addDays } from '../../world/clock.ts';
import type { DayHours } from '../hours.ts';
import { chargeOptions, type Category, type Complement, type Product } from './menu.ts';
import {
  bites,
  bottle,
  bowl,
  burger,
  cake,
  coffee,
  cup,
  drink,
  fish,
  meat,
  parcels,
  pasta,
  pastries,
  pizza,
  rolls,
  salad,
  skewers,
  toasts,
  wine,
} from './pictures.ts';

/** A text in English and Spanish. */
type InOtherLanguages = [en: string, es: string];

/**
 * The least an option needs, without ids: it belongs to a complement by being nested in it, not by
 * a `complementId`. Most entries come out of `options`; those that need a status are written out
 * as objects.
 */
export interface DemoOption {
  /**
   * Not unique across the menu. "Quatro queijos" is a pasta sauce, a pizza flavour and a product
   * of its own, so an option can be told apart only together with the complement and product
   * around it.
   */
  name: string;
  /**
   * Zero stands for a choice without a price of its own. The flavours of the half-and-half pizza
   * repeat the regular prices of the whole pizzas, such as 64 for "Marguerita" and 72 for "Quatro
   * queijos". The two are separate numbers with no link between them, so a price change has to be
   * made in both places.
   */
  price: number;
  /**
   * A short note on the option, such as the "Cerca de 80 g" of the shrimp extra. `options` leaves
   * the key in place with the value undefined when no note is given.
   */
  description?: string;
  /**
   * `options` does not set this, so a missing status has to be filled in by whoever creates the
   * record. The truffle oil and both fishes of "Peixe do dia" are INACTIVE. That last complement
   * has a `min` of 1, which makes it the case of a required choice with no active option.
   */
  status?: string;
}

/**
 * `Partial` lets an entry state just what matters to it, such as `min`, `max` or `chargeOption`;
 * the gaps are for the caller to fill. Two flavour lists use HIGHEST_VALUE: on the half-and-half
 * pizza, described as charged by the dearer half, "Calabresa" at 62 with "Quatro queijos" at 72
 * comes to 72 and not 134.
 */
export interface DemoComplement extends Partial<Complement> {
  /**
   * Declared again because `Partial` would make it optional. Names repeat between products:
   * "Sabores" is found on a pizza, an ice cream and a soda, each with its own options, so a name
   * alone does not identify a complement.
   */
  name: string;
  /**
   * Written in the order in which the choices are listed. A complement constant carries its array
   * along, so products that share the constant share these option objects too.
   */
  options: DemoOption[];
  /**
   * The English name first, then the Spanish one; swapping them still type-checks, since both are
   * strings. Several complements have none, among them the pasta extras and the stuffed crust.
   */
  translated?: InOtherLanguages;
}

/**
 * A product as the menu lists it, with the fields that `dish` takes by position and any others of
 * `Product` that the entry wants to set. Zero is a real value here and differs from a missing one:
 * "Nhoque da fortuna" has a `quota` of 0 and "Monte sua massa" a regular price of 0, with its cost
 * in the options, 39 for "Espaguete". Code that reads these fields with `||` instead of `??` would
 * lose that difference.
 */
export interface DemoProduct extends Partial<Product> {
  /**
   * Plain text and not HTML. One starter has angle brackets and an ampersand in its name on
   * purpose of the data itself, so the characters must reach the record unchanged and be escaped
   * where the name is put into a page.
   */
  name: string;
  /** The regular price; `mainPrice` is set for a promotion. */
  originalPrice: number;
  /**
   * The key is required although its value may be undefined, so leaving a picture out has to be
   * spelled out. "Pizza do mês" and "Colomba pascal" do so and are the products without one.
   */
  picture: string | undefined;
  /**
   * Listed in the order of the choices: "Monte sua massa" asks for the pasta, then the sauce, then
   * the extras. The same constant may stand in several products, so a caller must make separate
   * records from it and not change the object it finds here.
   */
  complements?: DemoComplement[];
  /**
   * The name in English, then in Spanish. It does not depend on `translatedDescription`:
   * "Marguerita" has translated names and no translated description.
   */
  translated?: InOtherLanguages;
  /**
   * Ordered like `translated` and given on its own where wanted: "Tiramisù" has translated
   * descriptions while its name has no translation, so a reader cannot take one as a sign of the
   * other.
   */
  translatedDescription?: InOtherLanguages;
  /** Made by the manager instead of the administrator. */
  byManager?: true;
}

/**
 * A category with its products nested inside, in menu order. Fields of `Category` that are not
 * stated, such as `status` for most entries, are left for the caller to fill in.
 */
export interface DemoCategory extends Partial<Category> {
  /**
   * Unique within a store's list but not between stores: "Bebidas" is in the main menu and in the
   * one of store 103, so a lookup by name needs the store as well.
   */
  name: string;
  /** The kind of its products unless one says otherwise. */
  type: string;
  /**
   * The status of the category is not passed down to these. "Noite do vinho" is a DRAFT that holds
   * one DRAFT product and one without a status, and the INACTIVE "Almoço executivo" has three
   * products that state none.
   */
  products: DemoProduct[];
  /**
   * English, then Spanish, for the category name alone; the description of a category has no
   * translated form in this type.
   */
  translated?: InOtherLanguages;
}

/**
 * What `dish` accepts in its last argument. The four fields it takes by position are left out,
 * because that argument is spread last and would otherwise silently replace them.
 */
type More = Partial<Omit<DemoProduct, 'name' | 'originalPrice' | 'picture' | 'description'>>;

/**
 * Builds a product from the values nearly all of them have, followed by the rarer ones in `more`.
 * Because `more` comes last, a product that has extras but no description must pass undefined in
 * between, as "Espresso" does. For "Burrata com pesto" the call with 64 and a `mainPrice` of 54
 * gives a regular price of 64 and a promotion at 54.
 */
const dish = (
  name: string,
  originalPrice: number,
  picture: string | undefined,
  description?: string,
  more: More = {},
): DemoProduct => ({ name, originalPrice, picture, description, ...more });

/**
 * Turns one tuple per option into objects, keeping their order. A price that is left out becomes
 * 0: ['Ao ponto'] gives a price of 0 and an undefined description, while ['Bacon crocante', 9]
 * gives 9. To set a description the price has to be written too, since the tuple goes by position.
 */
const options = (...list: [name: string, price?: number, description?: string][]): DemoOption[] =>
  list.map(([name, price = 0, description]) => ({ name, price, description }));

/**
 * Shared by four products: the ancho steak, the weekday meat lunch, the meat skewer and the
 * picanha for two. They refer to one object, so an edit here reaches all four. A `min` of 1 asks
 * for an answer, and its three options cost nothing extra; no `max` is stated.
 */
const doneness: DemoComplement = {
  name: 'Ponto da carne',
  min: 1,
  translated: ['How would you like it done?', 'Punto de la carne'],
  options: options(['Mal passada'], ['Ao ponto'], ['Bem passada']),
};
/**
 * Shared by five products, four of the main store and the picanha of store 104. Between one and
 * two sides may be chosen; of the five, two have a price, 6 and 4, and the others are free.
 */
const side: DemoComplement = {
  name: 'Acompanhamento',
  min: 1,
  max: 2,
  translated: ['Side dish', 'Acompañamiento'],
  options: options(['Purê de batata'], ['Arroz à piamontese', 6], ['Legumes na brasa'], ['Polenta cremosa', 4], ['Salada verde']),
};
/**
 * Optional extras for four pasta dishes, up to three of them, with no `min` stated. The first four
 * options come from `options`; the truffle oil is added as an object because it needs a status,
 * and `options` has no place for one.
 */
const pastaExtras: DemoComplement = {
  name: 'Turbine sua massa',
  max: 3,
  options: [
    ...options(['Parmesão extra', 7], ['Camarões salteados', 24, 'Cerca de 80 g'], ['Bacon crocante', 9], ['Pão de alho', 8]),
    { name: 'Azeite trufado', price: 15, status: 'INACTIVE' },
  ],
};
/**
 * Offered on six of the pizzas, the half-and-half one included, where it follows the flavours. It
 * states neither `min` nor `max`, so both depend on the defaults of the code that creates the
 * records.
 */
const crust: DemoComplement = {
  name: 'Borda recheada',
  options: options(['Catupiry', 14], ['Cheddar', 14], ['Muçarela de búfala', 18]),
};
/**
 * Shared by the sparkling water, the orange juice and the guaraná. Up to two free answers fit
 * together, such as ice with lemon; nothing here stops a pair that makes no sense, such as ice
 * with "Natural, sem gelo".
 */
const iceAndLemon: DemoComplement = {
  name: 'Como prefere?',
  max: 2,
  options: options(['Com gelo'], ['Com limão'], ['Natural, sem gelo']),
};

/**
 * One entry for each id from 2 to 6, which are the days from Monday to Friday that the lunch
 * category promises. Three products hold this same array and set `establishmentHours` to false
 * beside it, so their hours are the ones given here.
 */
const weekdayLunch: DayHours[] = [2, 3, 4, 5, 6].map((idDayOfWeek) => ({
  idDayOfWeek,
  schedules: [{ from: '11:30', to: '15:00' }],
}));

/** The menu of the main store; days are counted from today. */
export function cantina(world: World): DemoCategory[] {
  // Negative numbers lie in the past. The panettone is on sale from 5 days ago until 10 days ahead
  // and consumed from day 15 to day 30, so it can be ordered now but its period has yet to begin.
  // The Easter cake went off sale 3 days ago. The clock is read when the menu is built, so the
  // dates stay as they are afterwards, even if the clock moves on.
  const inDays = (days: number): string => addDays(world.clock.today(), days);
  return [
    {
      name: 'Entradas',
      description: 'Para abrir o apetite e dividir com a mesa',
      type: 'APPETIZER',
      translated: ['Starters', 'Entrantes'],
      products: [
        dish(
          'Bruschetta de tomate',
          32,
          toasts('#FBF0D8', '#D8433B'),
          'Pão de fermentação natural, tomates maduros, alho e manjericão.',
          {
            externalId: '1001',
            servesPeople: 2,
            translated: ['Tomato bruschetta', 'Bruschetta de tomate'],
            translatedDescription: [
              'Sourdough bread, ripe tomatoes, garlic and basil.',
              'Pan de masa madre, tomates maduros, ajo y albahaca.',
            ],
          },
        ),
        dish(
          'Bruschetta <b>da nonna</b> & cogumelos',
          36,
          toasts('#E9D3A6', '#7A5638', '#A2703F'),
          'Cogumelos na manteiga & queijo <curado>.',
        ),
        dish(
          'Burrata com pesto',
          64,
          salad('#FFFDF8', '#D8433B'),
          'Burrata de 180 g, pesto de manjericão, tomates assados e pão da casa.',
          {
            mainPrice: 54,
            highlightType: 'FIXED',
            servesPeople: 2,
          },
        ),
        dish(
          'Arancini de queijo',
          38,
          bites('#D08A3E', '#C2392B'),
          'Seis bolinhos de risoto recheados com muçarela, molho de tomate.',
          {
            servesPeople: 2,
          },
        ),
        dish('Polenta frita', 29, bites('#EDBE4C', '#FBF0D8'), 'Palitos crocantes com maionese de alho assado.'),
        dish('Carpaccio de filé', 52, salad('#B5303A', '#E9C46A', '#B5303A'), 'Lâminas finas, alcaparras, rúcula e parmesão.', {
          delivery: false,
        }),
        dish(
          'Caponata siciliana',
          31,
          bowl('#9C4A2F', '#5B8C3A', '#E9C46A', '#5A2F48'),
          'Berinjela agridoce com pinoli. Acompanha torradas.',
          {
            status: 'INACTIVE',
          },
        ),
        dish(
          'Sopa minestrone',
          34,
          bowl('#C9562F', '#E9C46A', '#5B8C3A', '#FBF0D8'),
          'Legumes da estação, feijão-branco e massa curta.',
        ),
      ],
    },
    {
      name: 'Massas frescas',
      description: 'Abertas todos os dias na nossa cozinha',
      type: 'MAIN_COURSE',
      highlightType: 'FIXED',
      translated: ['Fresh pasta', 'Pastas frescas'],
      products: [
        dish('Monte sua massa', 0, pasta('#F2CF7C', '#B93A25', '#E9C46A'), 'Escolha a massa e o molho do seu jeito.', {
          externalId: '2001',
          highlightType: 'FIXED',
          translated: ['Build your own pasta', 'Arme su pasta'],
          complements: [
            {
              name: 'Escolha a massa',
              min: 1,
              translated: ['Choose your pasta', 'Elija la pasta'],
              options: options(['Espaguete', 39], ['Talharim', 42], ['Nhoque de batata', 44], ['Ravióli de ricota', 49]),
            },
            {
              name: 'Escolha o molho',
              min: 1,
              chargeOption: chargeOptions.HIGHEST_VALUE,
              translated: ['Choose your sauce', 'Elija la salsa'],
              options: options(['Sugo de tomate'], ['Bolonhesa', 8], ['Quatro queijos', 10], ['Limão-siciliano', 7]),
            },
            pastaExtras,
          ],
        }),
        dish(
          'Espaguete à carbonara',
          58,
          pasta('#F2CF7C', '#F8E3A3', '#C4604F'),
          'Gemas, pecorino, pancetta e pimenta-do-reino.',
          {
            complements: [pastaExtras],
            translated: ['Spaghetti carbonara', 'Espaguetis a la carbonara'],
          },
        ),
        dish(
          'Talharim ao ragu de costela',
          68,
          pasta('#EFC76B', '#8A3B24', '#6B2F20'),
          'Costela cozida por oito horas no vinho tinto.',
          {
            mainPrice: 59.9,
            complements: [pastaExtras],
          },
        ),
        dish(
          'Lasanha à bolonhesa',
          62,
          parcels('#F3CE84', '#C2492B', 52),
          'Cinco camadas, molho bolonhesa e bechamel, gratinada no forno a lenha.',
          {
            servesPeople: 2,
            availabilityControl: true,
            quotaByDay: 20,
          },
        ),
        dish(
          'Nhoque ao sugo',
          48,
          parcels('#F7DFA5', '#D9573B', 26),
          'Nhoque de batata-asterix com molho de tomates italianos.',
          { complements: [pastaExtras] },
        ),
        dish('Nhoque da fortuna', 55, parcels('#F2D48D', '#E9B23F', 24), 'Servido todo dia 29, com manteiga e sálvia.', {
          availabilityControl: true,
          quota: 0,
        }),
        dish(
          'Ravióli de abóbora',
          57,
          parcels('#F5B95F', '#F4E2B8'),
          'Recheio de abóbora assada, amaretti e manteiga de sálvia.',
          {
            availabilityControl: true,
            quota: 1,
          },
        ),
        dish(
          'Ravióli verde de ricota',
          56,
          parcels('#9DBF6B', '#FBF0D8'),
          'Massa de espinafre, ricota fresca e raspas de limão.',
        ),
        dish('Penne ao pesto', 49, pasta('#E9CF86', '#6FA047', '#D8433B'), 'Pesto de manjericão, tomate-cereja e castanhas.'),
        dish(
          'Linguine com frutos do mar',
          89,
          pasta('#F2CF7C', '#E9825B', '#F3B6A0', '#3A4A52'),
          'Camarões, lulas e mexilhões salteados no vinho branco.',
          {
            delivery: false,
            takeaway: false,
          },
        ),
        dish(
          'Risoto de cogumelos',
          64,
          bowl('#F0DFAE', '#A2703F', '#6B4A2E'),
          'Arroz arbóreo, cogumelos frescos e secos, parmesão.',
        ),
        dish('Risoto de limão-siciliano', 61, bowl('#F6E9A8', '#F4CE4B', '#5B8C3A'), undefined, { status: 'INACTIVE' }),
      ],
    },
    {
      name: 'Pizzas',
      description: 'Massa de longa fermentação, forno a lenha, 8 fatias',
      type: 'MAIN_COURSE',
      products: [
        dish('Pizza meio a meio', 0, pizza('#F5D58A', '#B5302B', '#3B3B3B', '#5B8C3A'), 'Dois sabores, pelo valor do maior.', {
          servesPeople: 3,
          complements: [
            {
              name: 'Sabores',
              min: 2,
              max: 2,
              chargeOption: chargeOptions.HIGHEST_VALUE,
              translated: ['Flavours', 'Sabores'],
              options: options(
                ['Marguerita', 64],
                ['Calabresa', 62],
                ['Quatro queijos', 72],
                ['Portuguesa', 70],
                ['Abobrinha com limão', 68],
              ),
            },
            crust,
          ],
        }),
        dish('Marguerita', 64, pizza('#FBE6B0', '#D8433B'), 'Molho de tomate, muçarela de búfala e manjericão.', {
          externalId: '3002',
          complements: [crust],
          translated: ['Margherita pizza', 'Pizza margarita'],
        }),
        dish('Calabresa', 62, pizza('#F5D58A', '#B5402B', '#B5402B', '#F3E7F0'), 'Linguiça artesanal fatiada e cebola-roxa.', {
          mainPrice: 52,
          complements: [crust],
        }),
        dish(
          'Quatro queijos',
          72,
          pizza('#F9DE8F', '#FFF3C9', '#E9B84A', '#9FB2A0'),
          'Muçarela, gorgonzola, parmesão e catupiry.',
          { complements: [crust] },
        ),
        dish(
          'Portuguesa',
          70,
          pizza('#F5D58A', '#F3A6A0', '#FFF8E0', '#3B3B3B', '#5B8C3A'),
          'Presunto, ovo, cebola, azeitona e ervilha.',
          { complements: [crust] },
        ),
        dish(
          'Abobrinha com limão',
          68,
          pizza('#FBE9B8', '#9DBF6B', '#F4CE4B'),
          'Abobrinha grelhada, queijo de cabra e raspas de limão.',
        ),
        dish('Pepperoni', 69, pizza('#F5D58A', '#B5302B', '#9E2A26'), 'Pepperoni crocante e orégano.', {
          complements: [crust],
        }),
        dish(
          'Presunto cru e rúcula',
          82,
          pizza('#FBE6B0', '#C4524A', '#6FA047', '#6FA047'),
          'Finalizada fora do forno, com lascas de parmesão.',
        ),
        dish('Banana com canela', 48, pizza('#F7DC8B', '#F3C64B', '#A5673A'), 'Banana, açúcar e canela. Pizza doce, 4 fatias.', {
          type: 'DESSERTS',
        }),
        dish('Pizza do mês', 75, undefined, undefined, { status: 'DRAFT', stepStatus: 'START_REGISTER' }),
      ],
    },
    {
      name: 'Carnes e peixes',
      description: 'Da brasa, com um acompanhamento à sua escolha',
      type: 'MAIN_COURSE',
      products: [
        dish('Filé à parmegiana', 84, meat('#C2562F', '#F3D98A'), 'Filé empanado, molho de tomate e muçarela gratinada.', {
          servesPeople: 2,
          complements: [side],
        }),
        dish('Bife ancho na brasa', 96, meat('#7A3B26', '#E9C46A'), 'Corte de 300 g com manteiga de ervas.', {
          byManager: true,
          onlyChangedByCreator: true,
          complements: [doneness, side],
        }),
        dish('Frango à caçadora', 58, meat('#D08A3E', '#5B8C3A'), 'Sobrecoxa assada lentamente com azeitonas e alecrim.', {
          complements: [side],
        }),
        dish('Ossobuco com polenta', 79, meat('#8A4630', '#F6C945'), 'Cozido no próprio molho, com gremolata.', {
          status: 'INACTIVE',
        }),
        dish('Salmão grelhado', 88, fish('#E98E6D', '#5B8C3A'), 'Com crosta de ervas e limão-siciliano.', {
          complements: [side],
        }),
        dish('Peixe do dia', 76, fish('#A9BCC4', '#F4CE4B'), 'Pergunte ao atendente qual chegou hoje.', {
          delivery: false,
          complements: [
            {
              name: 'Escolha o peixe',
              min: 1,
              options: [
                { name: 'Robalo', price: 0, status: 'INACTIVE' },
                { name: 'Pescada-amarela', price: 0, status: 'INACTIVE' },
              ],
            },
          ],
        }),
      ],
    },
    {
      name: 'Sobremesas',
      type: 'DESSERTS',
      translated: ['Desserts', 'Postres'],
      products: [
        dish('Tiramisù', 34, cup('#6B4226', '#FBF0D8', '#6B4226', '#FBF0D8'), 'Mascarpone, café e cacau.', {
          translatedDescription: ['Mascarpone, coffee and cocoa.', 'Mascarpone, café y cacao.'],
        }),
        dish('Panna cotta de frutas vermelhas', 28, cup('#FFF8EC', '#FFF8EC', '#C8323B'), 'Creme de baunilha e calda da casa.'),
        dish('Torta de limão', 26, cake('#FBF3D5', '#D8A05B', '#F4DC6B'), 'Massa amanteigada e merengue tostado.'),
        dish('Bolo de chocolate', 27, cake('#5A3020', '#8A5A3C', '#FBF0D8', '#8A5A3C'), 'Três camadas, recheio de brigadeiro.', {
          mainPrice: 22,
        }),
        dish('Sorvete artesanal', 18, cup('#F3B6C0', '#FBF0D8', '#9DBF6B'), undefined, {
          complements: [
            {
              name: 'Sabores',
              min: 1,
              max: 2,
              options: options(['Pistache'], ['Morango'], ['Limão'], ['Maracujá'], ['Açaí'], ['Avelã']),
            },
          ],
        }),
        dish(
          'Panetone da casa',
          89,
          cake('#E9B45F', '#F3D9A4', '#E9C07A', '#F3D9A4'),
          'Encomende agora e retire no período de entrega.',
          {
            startSale: inDays(-5),
            endSale: inDays(10),
            startConsummation: inDays(15),
            endConsummation: inDays(30),
            localOrder: false,
          },
        ),
        dish('Colomba pascal', 82, undefined, 'Massa macia com laranja cristalizada e amêndoas.', {
          startSale: inDays(-40),
          endSale: inDays(-3),
        }),
      ],
    },
    {
      name: 'Bebidas',
      description: 'Sucos, refrigerantes, cafés, vinhos e drinques',
      type: 'DRINKS',
      translated: ['Drinks', 'Bebidas'],
      products: [
        dish('Água com gás', 7, bottle('#8FC0C9', '#4C8FA3'), '300 ml', {
          externalId: '6001',
          complements: [iceAndLemon],
        }),
        dish('Água sem gás', 6.5, bottle('#B4D8DC', '#7FB4BF'), '300 ml', { externalId: '6002' }),
        dish('Suco de laranja', 14, drink('#F29F38', '#F6B042'), 'Espremido na hora.', { complements: [iceAndLemon] }),
        dish('Soda italiana', 16, drink('#E5738A', '#D8433B'), 'Maçã-verde, cranberry ou tangerina.', {
          complements: [{ name: 'Sabores', min: 1, options: options(['Maçã-verde'], ['Cranberry'], ['Tangerina']) }],
        }),
        dish('Refrigerante de guaraná', 8, drink('#A8561F', '#5B8C3A'), 'Lata de 350 ml', {
          complements: [iceAndLemon],
        }),
        dish('Espresso', 8, coffee('#4B2A1A', '#8A5A3C'), undefined, { delivery: false }),
        dish('Cappuccino', 14, coffee('#A8744A', '#FBF0D8'), 'Com cacau em pó.', { delivery: false }),
        dish('Vinho tinto da casa', 32, wine('#7B1E3A'), 'Taça de 150 ml', {
          alcoholic: true,
          delivery: false,
          takeaway: false,
        }),
        dish('Vinho branco da casa', 32, wine('#F0DC8A'), 'Taça de 150 ml', {
          alcoholic: true,
          delivery: false,
          takeaway: false,
        }),
        dish('Spritz de limão', 36, drink('#F4CE4B', '#F4CE4B'), 'Limoncello, espumante e água com gás.', {
          alcoholic: true,
          mainPrice: 29,
        }),
        dish('Cerveja artesanal', 24, bottle('#6B3F1F', '#E9A23B'), 'Garrafa de 500 ml', { alcoholic: true }),
      ],
    },
    {
      name: 'Almoço executivo',
      description: 'De segunda a sexta, com bebida e sobremesa',
      type: 'MAIN_COURSE',
      status: 'INACTIVE',
      products: [
        dish('Executivo de massa', 45, pasta('#F2CF7C', '#C2492B', '#5B8C3A'), 'Massa do dia, salada, suco e mini sobremesa.', {
          hours: { establishmentHours: false, productHours: weekdayLunch },
        }),
        dish('Executivo de carne', 52, meat('#7A3B26', '#5B8C3A'), 'Carne do dia com dois acompanhamentos.', {
          hours: { establishmentHours: false, productHours: weekdayLunch },
          complements: [doneness],
        }),
        dish('Executivo vegetariano', 42, salad('#E9C46A', '#D8433B', '#A2703F'), 'Prato do dia sem carne.', {
          hours: { establishmentHours: false, productHours: weekdayLunch },
        }),
      ],
    },
    {
      name: 'Noite do vinho',
      description: 'Em preparação: harmonizações de sexta-feira',
      type: 'OTHERS',
      status: 'DRAFT',
      products: [
        dish('Menu harmonizado', 180, wine('#9C2F4A'), 'Quatro tempos, quatro taças.', {
          status: 'DRAFT',
          stepStatus: 'START_REGISTER',
        }),
        dish('Tábua de frios', 98, toasts('#F3A6A0', '#E9C46A', '#5A2F48'), 'Queijos curados, embutidos e geleia.', {
          servesPeople: 4,
        }),
      ],
    },
  ];
}

/** Short menus of the other stores that are open. */
export const smallMenus: Record<number, DemoCategory[]> = {
  103: [
    {
      name: 'Pastéis',
      type: 'APPETIZER',
      products: [
        dish('Pastel de queijo', 12, pastries('#E9B45F')),
        dish('Pastel de carne', 13, pastries('#DFA24C')),
        dish('Pastel de palmito', 14, pastries('#F0C274')),
      ],
    },
    { name: 'Bebidas', type: 'DRINKS', products: [dish('Caldo de cana', 10, drink('#B5C25A', '#8DBB59'))] },
  ],
  104: [
    {
      name: 'Da grelha',
      type: 'MAIN_COURSE',
      products: [
        dish('Espetinho de carne', 16, skewers('#7A3B26', '#8A4630'), undefined, { complements: [doneness] }),
        dish('Espetinho misto', 17, skewers('#7A3B26', '#D8433B', '#E9C46A')),
        dish('Picanha para dois', 139, meat('#7A3B26', '#E9C46A'), undefined, {
          servesPeople: 2,
          complements: [doneness, side],
        }),
      ],
    },
  ],
  105: [
    {
      name: 'Combinados',
      type: 'MAIN_COURSE',
      products: [
        dish('Combinado da casa', 89, rolls('#F08A5D', '#8DBB59'), '16 peças'),
        dish('Combinado vegetariano', 74, rolls('#8DBB59', '#F4CE4B'), '16 peças'),
      ],
    },
  ],
  106: [{ name: 'Sanduíches', type: 'MAIN_COURSE', products: [dish('Pão com linguiça', 24, burger('#B5402B'))] }],
  107: [{ name: 'Tapiocas', type: 'MAIN_COURSE', products: [dish('Tapioca de coco', 18, pastries('#FFF8EC'))] }],
  108: [{ name: 'Pratos', type: 'MAIN_COURSE', products: [dish('Salada do bistrô', 46, salad('#D8433B', '#FBF0D8'))] }],
  109: [{ name: 'Lanches', type: 'MAIN_COURSE', products: [dish('Hambúrguer da estação', 34, burger('#6B3A24'))] }],
};
