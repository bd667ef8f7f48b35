/*
 * Carries the requests about a store itself: methods fill in an address, send a body that a model
 * or helper has prepared, and turn answers into model objects. A missing list of pendencies or
 * tables becomes an empty one. State is kept in two places: headers set on the shared
 * RequestService just before a request, and a copy of the payment methods in the device's
 * preferences, separate for each store and valid for a day. Fetching or updating payment methods
 * leaves that copy alone; callers must save it through its own method.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { Status } from '../../core/model/status';
import { getCustomPrefs, setPrefs } from '../../core/platform/preferences';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { Environment } from '../../core/settings';
import { unmask } from '../../core/text/masks';
import { getIdFromLocationPath } from '../../core/text/plain';
import { BusinessHour } from '../business-hour/business-hour';
import { PaymentMethod } from '../order/payment-method';
import { Address } from './address';
import { CompanyData } from './company-data';
import { toJsonNewStore } from './new-store';
import { StorePaymentMethods } from './payment-methods';
import { ShortLink } from './short-link';
import { PendencyType, StorePendency } from './store-pendency';
import { groupBySector, StoreTable, TableSector } from './store-table';

/** What customers read about a store; new pictures as data URLs. */
export interface StoreIdentity {
  id: number;
  description?: string;
  logoBase64?: string;
  coverBase64?: string;
}

/** What a postal code tells of an address. */
export type ZipCodeAddress = Pick<Address, 'street' | 'neighborhood' | 'city' | 'state'>;

interface ZipCodeAnswer {
  /** Set for an unknown code. */
  erro?: unknown;
  logradouro?: string;
  bairro?: string;
  localidade?: string;
  uf?: string;
}

/**
 * The methods are typed as plain records because JSON keeps no classes; they must go through the
 * StorePaymentMethods constructor before use. The date is in milliseconds, from Date.now().
 */
interface PaymentMethodsCacheEntry {
  methods: { online?: object[]; local?: object[] };
  date: number;
}

const PAYMENT_METHODS_CACHE = 'storePaymentMethodsOptions-';
/**
 * Ids in one delete request; it bounds the length of the address, since the ids travel in the
 * query.
 */
const TABLES_A_REQUEST = 300;
const DAY = 24 * 60 * 60 * 1000;

/** Everything that belongs to a store itself: sign-up, details, opening, payment methods and tables. */
@Injectable({ providedIn: 'root' })
export class StoreService {
  private readonly request = inject(RequestService);

  /** Fails when the address can't be used for a sign-up. */
  validateEmail(email: string): Promise<unknown> {
    // Encoded because some characters of an e-mail address have a meaning in a URL: + becomes %2B
    // and @ becomes %40.
    return this.request.getData(WEBSERVICE.VALIDATE_EMAIL + encodeURIComponent(email));
  }

  sendEmailVerificationCode(name: string, email: string): Promise<unknown> {
    return this.request.postData(WEBSERVICE.SEND_EMAIL_CODE, { name, email });
  }

  preregister(tradeName: string, contactName: string, phone: string, email: string, howKnow = ''): Promise<unknown> {
    const body = { tradeName, contactName, phone: unmask(phone), email, howKnow, countryPhoneCode: '55' };
    return this.request.postData(WEBSERVICE.SAVE_PRE_STORE, body);
  }

  registerNewStore(store: Establishment, password: string, emailValidationCode: string, recaptchaToken = ''): Promise<unknown> {
    const { tradeName, howKnow, contactName, contactEmail } = store;
    // Set before the post and also when there is no token, so the header is then sent empty.
    this.request.addParamsHeader('g-recaptcha-response', recaptchaToken);
    return this.request.postData(WEBSERVICE.SAVE_STORE, {
      emailValidationCode,
      store: { tradeName, howKnow },
      user: {
        name: contactName,
        username: contactEmail,
        ddiContactMobilePhone: unmask(store.ddiContactMobilePhone),
        phone: unmask(store.contactMobilePhone),
        password,
      },
    });
  }

  /** Adds a branch, or a store inside a place, and yields its id. */
  async register(
    store: Establishment,
    type: StoreRegisterType.BRANCH | StoreRegisterType.PLACE_STORE,
  ): Promise<string | undefined> {
    const url = type === StoreRegisterType.BRANCH ? WEBSERVICE.SAVE_BRANCH : WEBSERVICE.SAVE_PLACE_STORE;
    // The id is taken from the location that the server answers with, not from a body:
    // /api/v1/protected/stores/106 gives '106', a string.
    return getIdFromLocationPath((await this.request.postForLocation(url, toJsonNewStore(store, type))).location);
  }

  /** A long menu takes the server its time. */
  copyMenuToStore(categories: readonly number[], toStoreId: number | string): Promise<unknown> {
    this.request.addParamsHeader('timeout', '60000');
    return this.request.postData(WEBSERVICE.COPY_MENU_TO_STORE, { categories, toStoreId });
  }

  async getData(estabId: number): Promise<Establishment> {
    return new Establishment(
      await this.request.getData<object>(buildUrlPathParams({ estabId }, WEBSERVICE.GET_ESTABLISHMENT_DATA)),
    );
  }

  updateIdentity(identity: StoreIdentity): Promise<unknown> {
    return this.request.postData(WEBSERVICE.UPDATE_STORE_IDENTITY, identity);
  }

  updateStoreData(data: CompanyData): Promise<unknown> {
    return this.request.putData(WEBSERVICE.UPDATE_STORE_DATA, data.toJson());
  }

  updateStoreAddress(storeId: number, address: Address): Promise<unknown> {
    return this.request.putData(buildUrlPathParams({ storeId }, WEBSERVICE.UPDATE_STORE_ADDRESS), address.toJson());
  }

  /** Makes the store a customer of the payment gateway. */
  createPaymentId(storeId: number): Promise<{ paymentCustomerId?: string } | undefined> {
    return this.request.postData(buildUrlPathParams({ storeId }, WEBSERVICE.CREATE_STORE_PAYMENT_ID));
  }

  /** Nothing for a code that doesn't exist. */
  async getZipCode(zipCode: string): Promise<ZipCodeAddress | undefined> {
    const answer = await this.request.getData<ZipCodeAnswer>(`${Environment.postalCodeService}ws/${unmask(zipCode)}/json/`);
    // The postal service marks an unknown code with erro in an ordinary answer, so without this
    // check the caller would get an address of undefined fields.
    if (!answer || answer.erro) {
      return undefined;
    }
    return { street: answer.logradouro, neighborhood: answer.bairro, city: answer.localidade, state: answer.uf };
  }

  async getPaymentMethods(storeId: number): Promise<StorePaymentMethods> {
    // An undefined answer triggers the constructor's default and gives two empty lists.
    return new StorePaymentMethods(
      await this.request.getData<object>(buildUrlPathParams({ storeId }, WEBSERVICE.PAYMENT_METHODS)),
    );
  }

  updatePaymentMethods(storeId: number, methods: StorePaymentMethods): Promise<unknown> {
    return this.request.putData(buildUrlPathParams({ storeId }, WEBSERVICE.PAYMENT_METHODS), methods.toJson());
  }

  savePaymentMethodsInCache(storeId: number, methods: StorePaymentMethods): void {
    // JSON.stringify does not call toJson, whose name differs in case from the toJSON it looks
    // for. The entry therefore holds the object's own fields, brands of methods not accepted
    // included.
    const entry: PaymentMethodsCacheEntry = { methods, date: Date.now() };
    setPrefs(PAYMENT_METHODS_CACHE, JSON.stringify(entry), storeId);
  }

  /** What was kept within the last day. */
  getPaymentMethodsInCache(storeId: number): StorePaymentMethods | undefined {
    try {
      // Nothing stored parses as null and ends in undefined, like text that isn't valid JSON,
      // which lands in the catch.
      const entry = JSON.parse(getCustomPrefs(PAYMENT_METHODS_CACHE, storeId) ?? 'null') as PaymentMethodsCacheEntry | null;
      // An entry exactly 24 hours old has already expired. A valid one is rebuilt, which maps each
      // type to its enum member again and works out brandsAvailable anew.
      return entry && entry.date + DAY > Date.now() ? new StorePaymentMethods(entry.methods) : undefined;
    } catch {
      return undefined;
    }
  }

  /** Whether the store could take online Pix and doesn't. */
  checkToShowPixNews({ online }: StorePaymentMethods): boolean {
    // A store whose online list has no APP_PIX entry gives false; the entry must be there and not
    // accepted.
    return online.some(({ type, accepted }) => type?.code === PaymentMethod.APP_PIX.code && !accepted);
  }

  /** What the store still has to set up, the most urgent first. */
  async checkPendencies(estabId: number): Promise<StorePendency[]> {
    const received = await this.request.getData<{ pendingType?: string }[]>(
      buildUrlPathParams({ estabId }, WEBSERVICE.CHECK_PENDENCIES),
    );
    // unknown ones come just before the bank account
    const rank = ({ pendingType }: StorePendency) => pendingType.order ?? PendencyType.BANK_ACCOUNT.order - 1;
    // An entry without a type yields an empty array, which flatMap removes. The rest sort by
    // order, unknown codes at 998, between RESERVATION with 7 and BANK_ACCOUNT with 999; several
    // unknown ones keep the order received, as the sort is stable.
    return (received ?? [])
      .flatMap(({ pendingType, ...pendency }) => (pendingType ? new StorePendency({ ...pendency, pendingType }) : []))
      .sort((a, b) => rank(a) - rank(b));
  }

  /** Dismisses an optional pendency. */
  updatePendencyStore(storeId: number, pendency: StorePendency): Promise<unknown> {
    return this.request.putData(WEBSERVICE.PENDENCIES, pendency.toUpdateJson(storeId, 'OK'));
  }

  changeStatus(id: number, status: Status['code']): Promise<unknown> {
    return this.request.putData(WEBSERVICE.CHANGE_ESTAB_STATUS, { id, status });
  }

  /** Opens or closes the store for now, whatever its hours. */
  openClose(storeId: number, action: 'OPEN' | 'CLOSE'): Promise<unknown> {
    return this.request.postData((action === 'OPEN' ? WEBSERVICE.OPEN : WEBSERVICE.CLOSE) + storeId);
  }

  async saveShortLink({ id, destination, newSlashtag, slashtag, storeId, placeId }: ShortLink, isPlace: boolean): Promise<void> {
    // Only the owner's id that fits isPlace goes into the body, even when the link carries both.
    const body = { destination, slashtag: newSlashtag, isPlace, ...(isPlace ? { placeId } : { storeId }) };
    // An id means that the link exists: it is changed by PUT, and oldSlashtag names the word that
    // newSlashtag replaces. Without one it is created by POST.
    if (id) {
      await this.request.putData(WEBSERVICE.SAVE_SHORT_LINK, { ...body, oldSlashtag: slashtag });
    } else {
      await this.request.postData(WEBSERVICE.SAVE_SHORT_LINK, body);
    }
  }

  /** The days on which the store opens; nothing while it has set none. */
  async getBusinessHours(estabId: number): Promise<BusinessHour[] | undefined> {
    const url = buildUrlPathParams({ estabId }, WEBSERVICE.GET_BUSINESS_HOURS);
    const answer = await this.request.getData<{ businessHours?: Partial<BusinessHour>[] }>(url);
    // An absent list stays undefined and an empty one stays empty, so callers can tell the two
    // cases apart.
    return answer?.businessHours?.map((day) => new BusinessHour(day));
  }

  saveBusinessHours(establishmentId: number, week: readonly BusinessHour[]): Promise<unknown> {
    // Days not selected are left out altogether, even if they still have schedules.
    const businessHours = week.filter(({ selected }) => selected).map((day) => day.toJson());
    return this.request.postData(WEBSERVICE.SAVE_BUSINESS_HOURS, { businessHours, establishmentId });
  }

  async getTables(estabId: number): Promise<TableSector[]> {
    const received = await this.request.getData<StoreTable[]>(buildUrlPathParams({ estabId }, WEBSERVICE.GET_TABLES));
    // Names may arrive as numbers despite the type, hence String before the upper case: 2 becomes
    // '2', 'deck ' becomes 'DECK'. Fields not listed here are dropped.
    const tables = (received ?? []).map(({ id, establishmentId, sector, mainIdentification, qrCode }) => ({
      id,
      establishmentId,
      sector,
      mainIdentification: String(mainIdentification).toUpperCase().trim(),
      qrCode,
    }));
    return groupBySector(tables, (table) => table);
  }

  addTables(sectors: readonly TableSector[]): Promise<unknown> {
    // Only the tables are sent, not the sector they are filed under, so each must carry its own
    // sector field.
    return this.request.postData(
      WEBSERVICE.TABLES,
      sectors.flatMap(({ list }) => list),
    );
  }

  editTable(table: StoreTable): Promise<unknown> {
    return this.request.putData(WEBSERVICE.TABLES, [table]);
  }

  /** One request for them all, but for more than an address can hold. When one fails, those before it are gone. */
  async deleteTables(tables: readonly StoreTable[]): Promise<void> {
    const ids = tables.map(({ id }) => id);
    // One batch is awaited before the next begins: 650 tables go as 300, 300 and 50. An empty list
    // sends no request.
    for (let start = 0; start < ids.length; start += TABLES_A_REQUEST) {
      await this.request.deleteData(`${WEBSERVICE.TABLES}?ids=${ids.slice(start, start + TABLES_A_REQUEST).join(',')}`);
    }
  }
}
