import { computed, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { EventBus } from '../../../../core/event-bus';
import { latest } from '../../../../core/latest';
import { toDay } from '../../../../core/local-date';
import { Status } from '../../../../core/model/status';
import { findChanges, FirstSave, OwnChanges, readAgain, removeOnce } from '../../../../core/saving';
import { UserService } from '../../../../core/session/user.service';
import { LanguageService } from '../../../../services/language/language.service';
import { chooseTranslation, TranslationField, TranslationGroup } from '../../../../services/language/translation';
import { Product } from '../../../../services/menu/product';
import { ProductService } from '../../../../services/menu/product.service';
import { PhotoService } from '../../../../services/photo/photo.service';
import { requireText } from '../../../../shared/fields/text-field/require-text';
import { LIMIT_GROUPS, SaleLimits, toSaleLimits } from './availability-step/sale-limits';
import { GENERAL_GROUPS, GeneralData, toGeneralData, withGeneralData } from './general-step/general-data';

/** The product that the editor's steps work on, and how it gets stored. Made in a field or constructor. */
export class ProductEditor {
  private readonly products = inject(ProductService);
  private readonly languages = inject(LanguageService);
  private readonly photos = inject(PhotoService);
  private readonly users = inject(UserService);
  private readonly bus = inject(EventBus);

  /** As it was stored last, with the photo and highlight chosen since. */
  readonly product = signal(new Product());
  /** What the form of the first step holds. */
  readonly general = signal<GeneralData>(toGeneralData(this.product()));
  readonly form = form(this.general, (path) => {
    requireText(path.name);
    required(path.type, { message: 'GENERAL.MANDATORY_FIELD' });
  });
  /** What the form of the last step holds. */
  readonly limits = signal<SaleLimits>(toSaleLimits(this.product()));
  readonly limitsForm = form(this.limits);
  readonly translations = signal<Partial<Record<TranslationField, TranslationGroup>>>({});
  /** The store's event until the end of its last day. */
  readonly event = signal<{ id?: number; tradeName?: string } | undefined>(undefined);
  /** The product as it stands on the screen. */
  readonly edited = computed(() => withGeneralData(this.product(), this.general(), this.event()?.id));
  /** It is registered step by step; stays on until the editor closes, though the last step made the product active. */
  readonly isDraft = signal(true);
  private readonly firstSave = new FirstSave<Product>(({ name, description, type, mainPrice, originalPrice, externalId }) => [
    ...[name, description, type?.code],
    ...[mainPrice, originalPrice, externalId],
  ]);
  private own = new OwnChanges(this.product());
  private readonly received = latest(
    (id: number) => this.languages.getTranslations(id, 'PRODUCT'),
    (error) => this.onError(error),
  );

  /** @param onError told when the translations could not be read */
  constructor(private readonly onError: (error: unknown) => void) {}

  open(product: Product): void {
    const place = this.users.estabSelected()?.place;
    const isRunning = place?.type === 'EVENT' && !!place.endDate && (toDay(new Date()) as string) <= place.endDate;
    this.event.set(isRunning ? place : undefined);
    this.isDraft.set(product.status?.code === Status.DRAFT.code);
    this.limits.set(toSaleLimits(product));
    this.show(product);
  }

  /** What is stored, colleagues' changes included. */
  private show(stored: Product): void {
    this.product.set(stored);
    this.general.set(toGeneralData(stored, this.event()?.id));
    // the form releases a product of another place; the picture is stored by itself
    const read = new Product({ ...this.edited(), placeId: stored.placeId, photo: null });
    this.own = new OwnChanges(read, [...GENERAL_GROUPS, ...LIMIT_GROUPS]);
  }

  change(changes: Partial<Product>): void {
    this.product.update((product) => new Product({ ...product, ...changes }));
  }

  /** Creates or changes the product. Once it exists it keeps its id, so that a retry can't make another. */
  async store(record: Product): Promise<void> {
    // also for an answer that gets lost
    this.bus.publish('products:reload');
    let stored = record;
    const save = (product: Product) => {
      stored = product;
      return this.products.insertOrUpdateFromForm(product);
    };
    const id = await this.firstSave.store(
      record,
      () => this.readOwnDrafts(record),
      (id) =>
        record.id
          ? this.own.save(new Product({ ...record, photo: null }), () => this.readCurrent(), save)
          : save(new Product({ ...record, id })),
    );
    const { photoBase64 } = record;
    // edits of the last step that were not saved with the first wait for theirs
    const limits = findChanges(toSaleLimits(this.product()), this.limits(), LIMIT_GROUPS);
    this.limits.set({ ...toSaleLimits(stored), ...limits });
    this.show(new Product({ ...stored, id, photoBase64: null, ...(photoBase64 && { photo: { name: photoBase64 } }) }));
    if (photoBase64) {
      // the picture is stored, whether or not it can be read again: `removePhoto` has another try
      await this.readCurrent().then(
        ({ photo }) => this.change({ photo }),
        () => undefined,
      );
    }
  }

  /** Wherever a colleague has moved it. */
  private async readCurrent(): Promise<Product> {
    const product = this.product();
    const { storeUuid } = this.users.estabSelected() ?? {};
    const current = await readAgain(product, () => this.products.getAllAround(product, storeUuid));
    // a list's price may include options
    return new Product({ ...current, price: current.mainPrice });
  }

  private async readOwnDrafts({ categoryId }: Product): Promise<Product[]> {
    const userId = this.users.user()?.userId;
    return (await this.products.getAll(categoryId as number)).filter(
      ({ status, createdBy }) => status?.code === Status.DRAFT.code && (!createdBy || createdBy.id === userId),
    );
  }

  /** Yields whether there was a stored one. */
  async removePhoto(): Promise<boolean> {
    const { photo } = this.product();
    const id = photo && (photo.id ?? (await this.readCurrent()).photo?.id);
    if (id) {
      await removeOnce(
        id,
        () => this.photos.deletePhoto(id),
        async () => [(await this.readCurrent()).photo ?? {}],
      );
      this.bus.publish('products:reload');
    }
    this.change({ photo: null, photoBase64: null });
    return !!id;
  }

  /** Stores the translations that were typed before the product existed. */
  async storeTranslations(): Promise<void> {
    const { id } = this.product();
    const { NAME, DESCRIPTION } = this.translations();
    if (id && (await this.languages.savePendingTranslations(id, [NAME, DESCRIPTION]))) {
      void this.readTranslations();
    }
  }

  async readTranslations(): Promise<void> {
    const { id } = this.product();
    const groups = id && (await this.received.load(id));
    if (groups) {
      const { NAME, DESCRIPTION } = this.translations();
      this.translations.set({
        NAME: chooseTranslation(NAME, groups, 'NAME'),
        DESCRIPTION: chooseTranslation(DESCRIPTION, groups, 'DESCRIPTION'),
      });
    }
  }
}
