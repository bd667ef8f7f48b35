/*
 * Shows a link and lets its short form be edited in place. `editShortLink` fills the form from the
 * current record and opens the editor; `saveShortLink` merges the inputs with the typed name,
 * sends them through `Attempts` and closes the editor only on success. The card doesn't alter
 * `shortLink` itself: it emits `saved` and relies on its parent to pass in the new record.
 */
import { Component, ElementRef, inject, Injector, input, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { Attempts } from '../../core/attempts';
import { Notices } from '../../core/notices/notices';
import { mayHaveActed } from '../../core/saving';
import { ShortLinkRecord } from '../../core/session/establishment';
import { getStoreTradeNameToLink } from '../../core/session/store-link';
import { Environment, isProduction } from '../../core/settings';
import { cleanSlashtag, ShortLink } from '../../services/store/short-link';
import { StoreService } from '../../services/store/store.service';
import { focusField } from '../focus-field';
import { HintBox } from '../hint-box/hint-box';
import { CancelButton } from '../page-footer/cancel-button';
import { CardSection } from '../page-sheet/card-section';
import { TextField } from '../fields/text-field/text-field';
import { PublicLink } from './public-link';

/**
 * The public link of a store or place, whose short form can be chosen here. `saved` asks to read it again.
 * @example
 * <link-card [link]="link()" [shortLink]="store.shortLink" [owner]="{ storeId: store.id }" [name]="store.tradeName" (saved)="load()" />
 */
@Component({
  selector: 'link-card',
  templateUrl: './link-card.html',
  styleUrl: './link-card.css',
  imports: [CancelButton, CardSection, HintBox, IonButton, PublicLink, TextField],
})
export class LinkCard {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly storeService = inject(StoreService);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The long link. */
  readonly link = input.required<string>();
  readonly shortLink = input<ShortLinkRecord>();
  /**
   * A defined `placeId` makes it the link of a place, else it is saved as that of a store.
   */
  readonly owner = input.required<Pick<ShortLink, 'storeId' | 'placeId'>>();
  readonly name = input<string>();
  readonly heading = input('Sua Loja Digital');
  readonly scanHint = input('Escaneie o QR-Code para visualizar sua loja online no celular, ou acesse o link abaixo.');
  readonly shareLabel = input('Compartilhar Cardápio');
  readonly invitation = input('Conheça a minha loja digital');
  readonly copiedHeading = input('');
  readonly editable = input(true);
  readonly category = input('StoreDetails');
  readonly saved = output();

  /**
   * Templates reach only members of the class, so this setting and the two imported functions
   * below are held as fields.
   */
  protected readonly domain = Environment.shortLinkDomain;
  protected readonly clean = cleanSlashtag;
  protected readonly toWord = getStoreTradeNameToLink;
  protected readonly isEditing = signal(false);
  /**
   * The form keeps its value in this signal: setting it refills the field, reading it gives what
   * was typed.
   */
  private readonly edited = signal({ newSlashtag: '' });
  protected readonly form = form(this.edited);

  protected editShortLink(): void {
    if (!isProduction()) {
      this.notices.showToast('Função desabilitada neste ambiente');
      return;
    }
    // Set anew at each opening, so that text left from an abandoned edit doesn't come back.
    // Without a short link the field starts empty.
    this.edited.set({ newSlashtag: this.shortLink()?.slashtag ?? '' });
    this.isEditing.set(true);
    focusField(this.injector, () => this.element);
  }

  protected async saveShortLink(): Promise<void> {
    const { newSlashtag } = this.edited();
    if (!newSlashtag) {
      this.notices.showToast('Insira um nome válido para o link');
      return;
    }
    // Later parts win: a `destination` in the record replaces the long link, and the owner's id
    // replaces one in the record. With slashtag 'vila', owner `{ placeId: 11 }` and 'vila2' typed,
    // both names are sent, `slashtag` as the old and `newSlashtag` as the new one.
    const link = { destination: this.link(), ...this.shortLink(), ...this.owner(), newSlashtag };
    const isPlace = this.owner().placeId !== undefined;
    const save = async () => {
      try {
        await this.storeService.saveShortLink(link, isPlace);
      } catch (error) {
        if (mayHaveActed(error)) {
          // another try has to know what there is by now
          this.saved.emit();
        }
        // Without this `run` would take the failure for a success, and the editor would close on a
        // link that wasn't confirmed.
        throw error;
      }
    };
    // On failure the editor stays open with the typed name. `saved` is emitted here only after
    // success, so it doesn't double the one in the catch above.
    if (await this.attempts.run(save, this.category())) {
      this.notices.showToast('Link salvo com sucesso');
      this.isEditing.set(false);
      this.saved.emit();
    }
  }
}
