/*
 * Carries out the staff's actions on one product: duplicating, moving, changing channels or
 * status, deleting. A menu choice goes to `run`, which checks the creator's lock and picks the
 * method, and that method asks first where an answer is needed. Changed fields are laid over a
 * fresh read of the product, so that edits made by colleagues since the list was loaded aren't
 * overwritten. Results reach the page through the shared `ShownProducts`: channels by changing the
 * row at once, the rest by loading the list again.
 */
import { inject, Injectable } from '@angular/core';
import type { AlertInput } from '@ionic/angular';
import { Attempts } from '../../../core/attempts';
import { hasAuthority, MANAGERS } from '../../../core/model/authority';
import { PopoverOption } from '../../../core/model/popover-option';
import { Status } from '../../../core/model/status';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { duplicateOnce, FormChanges, readAgain, removeOnce } from '../../../core/saving';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { Texts } from '../../../core/text/texts';
import { Product } from '../../../services/menu/product';
import { ProductService } from '../../../services/menu/product.service';
import { Channel, CHANNELS, pickChannels, toChannels } from './channels';
import { ProductOptionAction } from './product-option-action';
import { ShownProducts } from './shown-products';

/** What the staff can do with one product of the list. The page that shows them provides both. */
@Injectable()
export class ProductActions {
  private readonly shown = inject(ShownProducts);
  private readonly productService = inject(ProductService);
  private readonly userService = inject(UserService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);

  async showOptionsMobile(product: Product, event: Event): Promise<void> {
    const active = product.status?.code === Status.ACTIVE.code;
    // Two entries depend on the situation: moving needs a second category, and a draft can't be
    // switched on or off. For a draft in a menu with one category, three remain: duplicate,
    // availability and delete.
    const actionOptions = [
      new PopoverOption(ProductOptionAction.DUPLICATE, 'GENERAL.DUPLICATE'),
      ...(this.shown.categories().length > 1
        ? [new PopoverOption(ProductOptionAction.CHANGE_CATEGORY, 'PRODUCT.CHANGE_CATEGORY')]
        : []),
      new PopoverOption(ProductOptionAction.CHANGE_MENU_AVAILABILITY, 'PRODUCT.CHANGE_MENU_AVAILABILITY'),
      ...(product.status?.code === Status.DRAFT.code
        ? []
        : [new PopoverOption(ProductOptionAction.CHANGE_STATUS, active ? 'GENERAL.INACTIVATE' : 'GENERAL.ACTIVATE')]),
      new PopoverOption(ProductOptionAction.DELETE, 'GENERAL.DELETE'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // Nothing was chosen when the menu was just closed.
    if (chosen) {
      await this.run(chosen.id, product);
    }
  }

  /** A product that its creator has locked can still be duplicated by everybody. */
  async run(action: ProductOptionAction, product: Product): Promise<void> {
    if (action === ProductOptionAction.DUPLICATE) {
      await this.duplicate(product);
    } else if (this.canEdit(product)) {
      // The lock was checked once for all these cases, so the private methods below don't ask
      // again. `toggleChannel` doesn't come through here and checks for itself.
      switch (action) {
        case ProductOptionAction.CHANGE_CATEGORY:
          return this.changeCategory(product);
        case ProductOptionAction.CHANGE_MENU_AVAILABILITY:
          return this.showAlertChangeAvailability(product);
        case ProductOptionAction.CHANGE_STATUS:
          return this.changeStatus(product);
        case ProductOptionAction.DELETE:
          return this.remove(product);
      }
    }
  }

  /**
   * Refuses only when the lock is set, a creator is known and it is somebody else. More than a
   * test: a refusal also shows the reason, so callers simply stop.
   */
  canEdit({ onlyChangedByCreator, createdBy }: Product): boolean {
    if (!onlyChangedByCreator || !createdBy || createdBy.id === this.userService.user()?.userId) {
      return true;
    }
    const message = html`Esse produto só pode ser alterado pelo usuário <b>${createdBy.name}</b>. Caso precise alterar, contacte o usuário.`;
    // Not awaited, so callers get their answer at once, while the alert is still open.
    void this.notices.showOKAlert('Produto bloqueado para edição', message);
    return false;
  }

  async toggleChannel(product: Product, channel: Channel): Promise<void> {
    if (!this.canEdit(product)) {
      return;
    }
    // Settled before the row is touched: read again after `showChannels`, the product could
    // already give the new value, and the change would be turned round.
    const on = !product[channel];
    // Shown before the server has answered, so that the switch reacts at once. With delivery on,
    // `on` is false and the row shows it off; if saving fails, `!on` puts it back on.
    this.shown.showChannels(product, { [channel]: on });
    if (await this.attempts.run(() => this.saveChannels(product, { [channel]: on }), 'Products')) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    } else {
      this.shown.showChannels(product, { [channel]: !on });
    }
  }

  private async showAlertChangeAvailability(product: Product): Promise<void> {
    // Created once for the alert and not within `action`, so that a repeated press meets the same
    // instance.
    const changes = new FormChanges<Record<Channel, boolean>>();
    const saved = await this.attempts.ask<string[]>({
      title: product.name,
      message: 'PRODUCT.MENU_AVAILABILITY_ALERT_MESSAGE',
      inputs: this.getInputsAvailability(product),
      accept: 'GENERAL.SAVE',
      // Both sides are reduced to the same three channels to be comparable. `toChannels` lists
      // what isn't ticked as false, without which a channel switched off would leave no trace:
      // ticking only delivery gives true, false, false.
      action: (chosen) =>
        changes.save(pickChannels(product), toChannels(chosen), (changed) => this.saveChannels(product, changed)),
    });
    if (saved) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    }
  }

  /** They travel together: those not changed here stay as a colleague has set them. */
  private async saveChannels(product: Product, changes: Partial<Record<Channel, boolean>>): Promise<void> {
    // The changes come last, so that they win over the fresh read. If takeaway is on in the list
    // but a colleague has turned it off, switching delivery here sends takeaway as off.
    const merged = new Product({ ...(await this.readCurrent(product)), ...changes });
    await this.productService.changeProductAvailability(merged);
    // All three channels are shown as sent, so a colleague's change appears in the row as well.
    this.shown.showChannels(product, pickChannels(merged));
  }

  /** Without a product all channels are ticked. */
  getInputsAvailability(product?: Product): AlertInput[] {
    // The channel's key is the checkbox value, so the ticked ones come back as the strings that
    // `toChannels` looks for.
    return CHANNELS.map(({ key, short }) => ({
      type: 'checkbox',
      value: key,
      label: this.texts.translate(short),
      checked: product ? product[key] : true,
    }));
  }

  private changeStatus(product: Product): Promise<void> {
    const active = product.status?.code === Status.ACTIVE.code;
    // Whatever isn't active becomes active. The menu doesn't offer this for a draft.
    return this.updateProduct(product, { status: active ? Status.INACTIVE : Status.ACTIVE });
  }

  private async updateProduct(product: Product, changes: Partial<Product>): Promise<void> {
    if (await this.attempts.run(() => this.save(product, changes), 'Products')) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    }
    // also after a failure: a colleague may have removed it, or only the answer got lost
    await this.shown.load();
  }

  /** The rest of the product stays as colleagues have made it since the list was read. */
  private async save(product: Product, changes: Partial<Product>): Promise<void> {
    await this.productService.updateOtherFields(new Product({ ...(await this.readCurrent(product)), ...changes }));
  }

  /**
   * Both ways of saving start here, the channels and the other fields, so that neither sends the
   * possibly outdated product of the list.
   */
  private readCurrent(product: Product): Promise<Product> {
    return readAgain(product, () => this.readAround(product));
  }

  /**
   * The one read behind saving, duplicating and deleting; it takes the product for its
   * surroundings and the selected store's `storeUuid`, which may be undefined.
   */
  private readAround(product: Product): Promise<Product[]> {
    return this.productService.getAllAround(product, this.userService.estabSelected()?.storeUuid);
  }

  private async duplicate(product: Product): Promise<void> {
    const { id, name } = product;
    const duplicated = await this.attempts.confirm({
      title: 'PRODUCT.DUPLICATE_PRODUDUCT',
      message: 'PRODUCT.CONFIRM_DUPLICATE_PRODUCT',
      params: { value: name },
      accept: 'GENERAL.DUPLICATE',
      action: duplicateOnce(
        product,
        () => this.productService.duplicate(id as number),
        () => this.readAround(product),
        ({ description, type, mainPrice, originalPrice }) => [description, type, mainPrice, originalPrice],
      ),
    });
    if (duplicated) {
      await this.shown.load();
    }
  }

  private async changeCategory(product: Product): Promise<void> {
    // The category on screen is left out, as moving a product to where it is would change nothing.
    const others = this.shown.categories().filter(({ id }) => id !== this.shown.category()?.id);
    const moved = await this.attempts.ask<string | undefined>({
      title: 'PRODUCT.CHANGE_CATEGORY',
      message: 'PRODUCT.SELECT_CATEGORY_CHANGE',
      params: { value: product.name },
      inputs: others.map(({ id, name }) => ({ type: 'radio', value: String(id), label: name })),
      accept: 'Trocar',
      action: (categoryId) => {
        // Accepted without a choice: the toast asks for one, and `false` is handed back with
        // nothing saved.
        if (!categoryId) {
          this.notices.showToast('Selecione uma categoria');
          return false;
        }
        // Radio values are strings, so the id was turned into text for the alert and becomes a
        // number again here: 12 travels as '12'.
        return this.save(product, { categoryId: Number(categoryId) });
      },
    });
    if (moved) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
      await this.shown.load();
    }
  }

  private async remove(product: Product): Promise<void> {
    // Deleting takes more than passing the lock in `run`: the user's authority in the selected
    // store has to be among `MANAGERS`. This comes before the question, so that nobody confirms a
    // deletion that is then refused.
    if (!hasAuthority(MANAGERS, this.userService.estabSelected()?.authority)) {
      const message = 'Solicite ao seu gerente ou administrador do estabelecimento para realizar essa operação.';
      await this.notices.showOKAlert('Ação não permitida', message);
      return;
    }
    const removed = await this.attempts.confirm({
      title: 'PRODUCT.DELETE_PRODUCT',
      message: 'PRODUCT.CONFIRM_DELETE_PRODUCT',
      params: { value: product.name },
      accept: 'GENERAL.DELETE',
      danger: true,
      // Wrapped in a function, so `removeOnce` is called only when the action runs.
      // `duplicateOnce` is different: it is called while the question is prepared, and what it
      // returns is the action.
      action: () =>
        removeOnce(
          product.id,
          (id) => this.productService.remove(id),
          () => this.readAround(product),
        ),
    });
    // The list is loaded again only after a deletion that went through; otherwise the rows stay as
    // they are.
    if (removed) {
      this.notices.showToast('GENERAL.DELETED_SUCCESS');
      await this.shown.load();
    }
  }
}
