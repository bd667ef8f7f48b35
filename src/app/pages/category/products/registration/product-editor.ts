import { computed, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { EventBus } from '../../../../core/event-bus';
import { latest } from '../../../../core/latest';
import { toDay } from '../../../../core/local-date';
import { Status } from '../../../../core/model/status';
import { FirstSave, OwnChanges, readAgain } from '../../../../core/saving';
import { UserService } from '../../../../core/session/user.service';
import { LanguageService } from '../../../../services/language/language.service';
import { chooseTranslation, TranslationField, TranslationGroup } from '../../../../services/language/translation';
import { Product } from '../../../../services/menu/product';
import { ProductService } from '../../../../services/menu/product.service';
import { PhotoService } from '../../../../services/photo/photo.service';
import { requireText } from '../../../../shared/fields/text-field/require-text';
import { GeneralData, toGeneralData, withGeneralData } from './general-step/general-data';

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
  readonly translations = signal<Partial<Record<TranslationField, TranslationGroup>>>({});
  /** The store's event until the end of its last day. */
  readonly event = signal<{ id?: number; tradeName?: string } | undefined>(undefined);
  /** The product as it stands on the screen. */
  readonly edited = computed(() => withGeneralData(this.product(), this.general(), this.event()?.id));
  /** It is registered step by step; stays on until the editor closes, though the last step made the product active. */
  readonly isDraft = signal(true);
  private readonly firstSave = new FirstSave<Product>(({ name, description }) => [name, description]);
  private own = new OwnChanges(this.product());
  /** The server has a picture whose id is not known here. */
  private photoUnread = false;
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
    this.product.set(product);
    this.isDraft.set(product.status?.code === Status.DRAFT.code);
    this.general.set(toGeneralData(product, this.event()?.id));
    this.own = new OwnChanges(this.edited());
  }

  change(changes: Partial<Product>): void {
    this.product.update((product) => new Product({ ...product, ...changes }));
  }

  /** Creates or changes the product. Once it exists it keeps its id, so that a retry can't make another. */
  async store(record: Product): Promise<void> {
    // also for an answer that gets lost
    this.bus.publish('products:reload');
    const id = await this.firstSave.store(
      record,
      () => this.readDrafts(record),
      (id) => this.send(record, id),
    );
    const stored = new Product({ ...record, id });
    if (!record.id) {
      this.own = new OwnChanges(stored);
    }
    this.product.set(stored);
    if (record.photoBase64) {
      this.photoUnread = true;
      // the picture is stored, whether or not it can be read again: `removePhoto` has another try
      await this.readPhoto().catch(() => undefined);
    }
  }

  private send(record: Product, id: number | undefined): Promise<number | undefined> {
    const save = (product: Product) => this.products.insertOrUpdateFromForm(product);
    return record.id ? this.own.save(record, () => this.readCurrent(record), save) : save(new Product({ ...record, id }));
  }

  /** A list's price may include options. */
  private async readCurrent(record: Product): Promise<Product> {
    const current = await readAgain(record, () => this.products.getAll(record.categoryId as number));
    return current === record ? record : new Product({ ...current, price: current.mainPrice });
  }

  private async readDrafts({ categoryId }: Product): Promise<Product[]> {
    return (await this.products.getAll(categoryId as number)).filter(({ status }) => status?.code === Status.DRAFT.code);
  }

  /** The stored picture takes the place of the chosen one, which would be sent again with every save. */
  private async readPhoto(): Promise<void> {
    const { id, categoryId } = this.product();
    const stored = (await this.products.getAll(categoryId as number)).find((product) => product.id === id);
    if (stored) {
      this.change({ photo: stored.photo, photoBase64: null });
      this.photoUnread = false;
    }
  }

  /** Yields whether there was a stored one. */
  async removePhoto(): Promise<boolean> {
    if (this.photoUnread) {
      await this.readPhoto();
    }
    const id = this.product().photo?.id;
    if (id) {
      await this.photos.deletePhoto(id);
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
