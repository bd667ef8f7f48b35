/*
 * Edits one complement group and its options in a dialog. `edited` is a copy of the group handed
 * in, `record` stores it together with its translations, and `options` holds the list below it.
 * ngOnInit picks the start: a group with an id has its options read, a new one begins with an
 * empty list. An option needs a stored group, so showAddOption runs saveComplement first where
 * necessary. Changes to options set record.hadChanges, which dismiss hands back so that the opener
 * knows whether to reload.
 */
import { Component, inject, input, linkedSignal, OnInit, signal, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { BasePage } from '../../../../../core/base-page';
import type { DialogLook } from '../../../../../core/navigation/page-contracts';
import { Status } from '../../../../../core/model/status';
import { pageList } from '../../../../../core/page-list';
import { readAgain, removeOnce } from '../../../../../core/saving';
import { ScreenWidth } from '../../../../../core/screen-width';
import { TranslatePipe } from '../../../../../core/text/texts';
import { ChargeOption, Complement } from '../../../../../services/menu/complement';
import { ComplementOption } from '../../../../../services/menu/complement-option';
import { ProductService } from '../../../../../services/menu/product.service';
import { tellFaults } from '../../../../../shared/fields/fault-text';
import { FloatingAdd } from '../../../../../shared/floating-add/floating-add';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../../../shared/list-faces/pull-refresh';
import { CancelButton } from '../../../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { TranslatedRecord } from '../../../../../shared/fields/translatable-field/translated-record';
import { ComplementSettings } from './complement-settings/complement-settings';
import { OptionList } from './option-list/option-list';

/**
 * A complement group with its options. A new group is stored when its first option is added, a change of its settings
 * by its own button, everything else at once. Hands back whether anything was stored.
 */
@Component({
  selector: 'page-modal-add-complement',
  templateUrl: './modal-add-complement.html',
  // as high as the screen allows: the options are many
  styles: `
    @media (min-width: 768px) {
      ion-modal:has(> page-modal-add-complement) {
        --width: min(680px, 100% - 2 * var(--space-l));
        --height: min(800px, 100% - 2 * var(--space-l));
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [
    CancelButton,
    ComplementSettings,
    FloatingAdd,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    OptionList,
    PageFooter,
    PageHeader,
    PullRefresh,
    TranslatePipe,
  ],
})
export class ModalAddComplement extends BasePage<boolean> implements OnInit {
  /**
   * Leaving has to go through dismiss, which may ask a question and hands back the result.
   */
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly tellFaults = tellFaults();
  private readonly productService = inject(ProductService);
  readonly productId = input<number>();
  /** Absent for a new group. */
  readonly complement = input<Complement>();

  /** The options' prices are always added up. */
  protected readonly edited = linkedSignal(() => new Complement({ ...this.complement(), chargeOption: ChargeOption.SUM_TOTAL }));
  protected readonly record = new TranslatedRecord(
    this.edited,
    'COMPLEMENT',
    (error) => this.treatError(error, 'ModalAddComplement'),
    ['min', 'max'],
  );
  /**
   * Open for a new group, which still needs a name, and closed for an existing one. Being linked,
   * it starts over when the input changes but can be set in between.
   */
  protected readonly formCardShown = linkedSignal(() => !this.complement());
  protected readonly formSubmit = signal(false);
  protected readonly narrow = inject(ScreenWidth).narrow;

  protected readonly options = pageList(
    () => this.readOptions(),
    (error) => this.treatError(error, 'ModalAddComplement'),
  );

  constructor() {
    super();
    addIcons({ helpCircleOutline });
    // Going back takes the same way as closing, with its question and result. The handler is
    // registered with the page's destroyRef, so it is tied to the page's life.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    if (this.edited().id) {
      void this.options.load();
      this.record.open();
    } else {
      // There is nothing to read without an id. An empty list also differs from one not read yet,
      // which matters in dismiss.
      this.options.set([]);
    }
  }

  ionViewWillEnter(): void {
    if (!this.productId()) {
      // opened by its address alone
      void this.close();
    }
  }

  /**
   * Needs the group's id: ngOnInit loads only when there is one, and showAddOption only after
   * checking it.
   */
  private readOptions(): Promise<ComplementOption[]> {
    return this.productService.getComplementOptions(this.edited().id as number);
  }

  /**
   * Resolves to whether the group was stored, which showAddOption needs to know before it goes on.
   */
  protected async saveComplement(): Promise<boolean> {
    this.formSubmit.set(true);
    // A name of blanks alone counts as missing.
    if (!this.edited().name?.trim()) {
      this.tellFaults();
      return false;
    }
    // Taken once, so that reading the list and sending the group concern the same product.
    const productId = this.productId();
    const list = () => this.productService.loadComplements(productId as number);
    // The product and the charge option come after the spread and so win over whatever the group
    // carries.
    const send = (group: Complement) =>
      this.productService.saveComplement(new Complement({ ...group, productId, chargeOption: ChargeOption.SUM_TOTAL }));
    const saved = await this.attempt(() => this.record.store(list, send), 'ModalAddComplement');
    if (saved) {
      // Folded away only after success; after a failure the settings stay open with what was
      // typed.
      this.formCardShown.set(false);
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
    return saved;
  }

  protected async showAddOption(option?: ComplementOption): Promise<void> {
    const { id, nameTranslations } = this.edited();
    // An id alone is not enough: if the name has translations, they need their originalId as well.
    // A group with an id whose translations lack it is saved once more before the option is added.
    const isStored = id && (!nameTranslations || nameTranslations.originalId);
    // A missing name or a failed request ends here, before the option dialog opens.
    if (!isStored && !(await this.saveComplement())) {
      return;
    }
    // Read again on purpose: the id taken above dates from before the save and would still be
    // empty for a new group.
    const complement = this.edited();
    const params = { complement, option };
    if (complement.id && (await this.navigator.openModal('ModalAddOption', params))) {
      this.record.hadChanges = true;
      await this.options.load();
    }
  }

  protected async changeStatus(option: ComplementOption): Promise<void> {
    // A switch between two states; an option without a status counts as not active and becomes
    // active.
    const status = option.status?.code === Status.ACTIVE.code ? Status.INACTIVE : Status.ACTIVE;
    const save = async () => {
      // The new status is laid over what readAgain gives, not over the row on screen, so the rest
      // of the option is not sent from a list that may be out of date.
      const current = await readAgain(option, () => this.readOptions());
      await this.productService.saveComplementOption(new ComplementOption({ ...current, status }));
    };
    // Set before the request and not after its success: a request whose answer got lost may have
    // been stored, and then the opener has to reload too.
    this.record.hadChanges = true;
    this.bus.publish('products:reload');
    if (await this.attempt(save, 'ModalAddComplement')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
    // also after a failure: a colleague may have removed it, or only the answer got lost
    await this.options.load();
  }

  protected async deleteComplementOption({ id, name }: ComplementOption): Promise<void> {
    const removed = await this.confirm({
      title: 'GENERAL.DELETE',
      message: 'COMPLEMENTOPTION.CONFIRM_DELETE',
      params: { value: name },
      accept: 'GENERAL.DELETE',
      danger: true,
      action: () =>
        removeOnce(
          id,
          (id) => this.productService.deleteComplementOption(id),
          () => this.readOptions(),
        ),
    });
    // Declining leaves hadChanges as it was. The bus is not told here; the complements step
    // publishes the reload when this dialog hands back true.
    if (removed) {
      this.record.hadChanges = true;
      this.showToast('GENERAL.DELETED_SUCCESS');
      await this.options.load();
    }
  }

  protected help(): void {
    void this.navigator.openModal('ModalHelpComplement');
  }

  protected async dismiss(): Promise<void> {
    const options = this.options.value();
    // Options not read yet do not count as invisible, but an empty list does, because `some` gives
    // false for it. One active option among many inactive ones is enough to make the group
    // visible.
    const isInvisible = options && !options.some(({ status }) => status?.code === Status.ACTIVE.code);
    // Asks only when something changed and no option is active. If the last active option was just
    // switched off, the question appears; without changes the dialog closes at once. Declining
    // keeps it open.
    if (!this.record.hadChanges || !isInvisible || (await this.confirmExitEvenNoOptionsActive())) {
      await this.close(this.record.hadChanges);
    }
  }

  private confirmExitEvenNoOptionsActive(): Promise<boolean> {
    return this.confirm({ title: 'GENERAL.EXIT', message: 'COMPLEMENT.ALERT_NO_OPTIONS_ACTIVE', accept: 'GENERAL.EXIT' });
  }
}
