import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Attempts } from '../../core/attempts';
import { latest } from '../../core/latest';
import { Notices } from '../../core/notices/notices';
import type { Picture } from '../../core/session/establishment';
import { UserService } from '../../core/session/user.service';
import { TranslatePipe } from '../../core/text/texts';
import { LanguageService } from '../../services/language/language.service';
import { PhotoService } from '../../services/photo/photo.service';
import type { TranslationType } from '../../services/language/translation';
import type { StoreIdentity } from '../../services/store/store.service';
import { HintBox } from '../hint-box/hint-box';
import { CardSection } from '../page-sheet/card-section';
import { RecordDraft, RecordPulls } from '../record-draft';
import { PhotoChooser } from '../photo-chooser/photo-chooser';
import { TranslatableField, TranslatedText } from '../fields/translatable-field/translatable-field';

/** Where the identity keeps a new picture, and the store its stored one. */
const LOGO = { fresh: 'logoBase64', stored: 'logoImage', question: 'ESTABLISHMENT_GENERAL.REMOVE_LOGO' } as const;
const COVER = { fresh: 'coverBase64', stored: 'coverImage', question: 'ESTABLISHMENT_GENERAL.REMOVE_COVER' } as const;
type Kind = typeof LOGO | typeof COVER;

interface IdentifiedRecord {
  id?: number;
  description?: string;
  logoImage?: Picture;
  coverImage?: Picture;
}

const toIdentity = ({ id, description }: IdentifiedRecord): StoreIdentity => ({
  id: id as number,
  description: description ?? '',
});

/**
 * What customers see of a store or place: its pictures and its description in their languages.
 * @example <identity-card type="PLACE" context="PlaceDetails" [record]="place" [read]="readPlace" [save]="saveIdentity" />
 */
@Component({
  selector: 'identity-card',
  templateUrl: './identity-card.html',
  styleUrl: './identity-card.css',
  imports: [CardSection, HintBox, IonButton, PhotoChooser, TranslatableField, TranslatePipe],
})
export class IdentityCard {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly photoService = inject(PhotoService);
  private readonly languages = inject(LanguageService);
  readonly record = input.required<IdentifiedRecord>();
  readonly type = input.required<TranslationType & ('STORE' | 'PLACE')>();
  /** The page's name, for its failures. */
  readonly context = input.required<string>();
  /** Reads the record anew. */
  readonly read = input.required<() => Promise<IdentifiedRecord>>();
  readonly save = input.required<(identity: StoreIdentity) => Promise<unknown>>();

  protected readonly LOGO = LOGO;
  protected readonly COVER = COVER;
  /** The pictures that the server has. */
  protected readonly photos = linkedSignal<Pick<IdentifiedRecord, 'logoImage' | 'coverImage'>>(() => this.record());
  /** Something was sent or deleted, and what the server has since then is not known yet. */
  private readonly photosChanged = linkedSignal({ source: this.record, computation: () => false });
  private readonly draft = new RecordDraft(() => toIdentity(this.record()));
  /** Those chosen and not saved. */
  private readonly newPhotos = linkedSignal<number, Pick<StoreIdentity, 'logoBase64' | 'coverBase64'>>({
    source: inject(RecordPulls).count,
    computation: () => ({}),
  });
  protected readonly identity = computed(() => ({ ...this.draft.edited(), ...this.newPhotos() }));

  private readonly translations = latest(
    (id: number) => this.languages.getTranslations(id, this.type()),
    (error) => this.attempts.treatError(error, this.context()),
  );
  protected readonly descriptionTranslations = computed(() =>
    this.translations.value()?.find(({ field }) => field === 'DESCRIPTION'),
  );

  constructor() {
    effect(() => {
      const { id } = this.record();
      untracked(() => void this.translations.load(id as number));
    });
  }

  protected changeDescription({ text, group, saved }: TranslatedText): void {
    this.draft.edited.update((identity) => ({ ...identity, description: text }));
    this.translations.set([group]);
    if (saved) {
      void this.translations.load(this.identity().id);
    }
  }

  protected change(changes: Pick<StoreIdentity, 'logoBase64' | 'coverBase64'>): void {
    this.newPhotos.update((photos) => ({ ...photos, ...changes }));
  }

  protected explainResolution(): void {
    void this.notices.showOKAlert('', 'ESTABLISHMENT_GENERAL.PHOTO_RESOLUTION');
  }

  protected async updateIdentity(): Promise<void> {
    const sent = this.identity();
    const save = async () => {
      const { logoBase64, coverBase64 } = sent;
      // a new picture leaves a colleague's description alone, and goes up each time that it is chosen
      await this.draft.save(
        async () => toIdentity(await this.read()()),
        (merged) => this.save()({ ...merged, logoBase64, coverBase64 }),
      );
      if (logoBase64 || coverBase64) {
        this.photosChanged.set(true);
        // saved all the same: the new pictures stay on show, and are read before one is removed
        await this.readPhotos(sent).catch(() => undefined);
      }
    };
    if (await this.attempts.run(save, this.context())) {
      void this.users.loadUser(true);
      this.notices.showToast('Identidade do estabelecimento salva com sucesso!');
    }
  }

  /** @param sent whose pictures are stored by now; those chosen since then stay */
  private async readPhotos(sent?: StoreIdentity): Promise<void> {
    const { logoImage, coverImage } = await this.read()();
    this.photos.set({ logoImage, coverImage });
    this.photosChanged.set(false);
    const { logoBase64, coverBase64 } = this.identity();
    this.change({
      logoBase64: logoBase64 === sent?.logoBase64 ? undefined : logoBase64,
      coverBase64: coverBase64 === sent?.coverBase64 ? undefined : coverBase64,
    });
  }

  protected async removeImage(kind: Kind): Promise<void> {
    await this.attempts.confirm({
      title: 'GENERAL.DELETE',
      message: kind.question,
      accept: 'GENERAL.DELETE',
      danger: true,
      action: () => this.deleteImage(kind),
    });
  }

  /** Yields false when the question is to stay open. */
  private async deleteImage({ stored, fresh }: Kind): Promise<boolean> {
    try {
      if (this.photosChanged()) {
        await this.readPhotos();
      }
      const id = this.photos()[stored]?.id;
      if (id) {
        // should its answer be lost, the next try finds out whether it is gone
        this.photosChanged.set(true);
        await this.photoService.deletePhoto(id);
        this.photosChanged.set(false);
        this.photos.update((photos) => ({ ...photos, [stored]: undefined }));
        void this.users.loadUser(true);
        this.notices.showToast('Foto removida com sucesso');
      }
      this.change({ [fresh]: undefined });
      return true;
    } catch {
      this.notices.showToast('Falha ao remover a foto');
      return false;
    }
  }
}
