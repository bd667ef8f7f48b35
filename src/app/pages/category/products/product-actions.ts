import { Directive, inject, input, linkedSignal } from '@angular/core';
import type { AlertInput } from '@ionic/angular';
import { BasePage } from '../../../core/base-page';
import { Authority, hasAuthority } from '../../../core/model/authority';
import { PopoverOption } from '../../../core/model/popover-option';
import { Status } from '../../../core/model/status';
import { html } from '../../../core/text/markup';
import { MenuCategory } from '../../../services/menu/menu-category';
import { Product } from '../../../services/menu/product';
import { ProductService } from '../../../services/menu/product.service';
import { Channel, CHANNELS, toChannels } from './channels';
import { ProductOptionAction } from './product-option-action';

/** What the staff can do with one product of the list. */
@Directive()
export abstract class ProductActions extends BasePage {
  protected readonly productService = inject(ProductService);
  readonly category = input<MenuCategory>();
  /** The store's categories, inactive ones included. */
  readonly categories = input<readonly MenuCategory[]>([]);
  protected readonly categorySelected = linkedSignal(() => this.category());

  protected abstract loadProducts(): Promise<void>;
  /** Shows changed channels without reading the list again. */
  protected abstract showChannels(product: Product, channels: Partial<Record<Channel, boolean>>): void;

  protected async showOptionsMobile(product: Product, event: Event): Promise<void> {
    const active = product.status?.code === Status.ACTIVE.code;
    const actionOptions = [
      new PopoverOption(ProductOptionAction.DUPLICATE, 'GENERAL.DUPLICATE'),
      ...(this.categories().length > 1
        ? [new PopoverOption(ProductOptionAction.CHANGE_CATEGORY, 'PRODUCT.CHANGE_CATEGORY')]
        : []),
      new PopoverOption(ProductOptionAction.CHANGE_MENU_AVAILABILITY, 'PRODUCT.CHANGE_MENU_AVAILABILITY'),
      ...(product.status?.code === Status.DRAFT.code
        ? []
        : [new PopoverOption(ProductOptionAction.CHANGE_STATUS, active ? 'GENERAL.INACTIVATE' : 'GENERAL.ACTIVATE')]),
      new PopoverOption(ProductOptionAction.DELETE, 'GENERAL.DELETE'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen) {
      await this.run(chosen.id, product);
    }
  }

  /** A product that its creator has locked can still be duplicated by everybody. */
  protected async run(action: ProductOptionAction, product: Product): Promise<void> {
    if (action === ProductOptionAction.DUPLICATE) {
      await this.duplicate(product);
    } else if (this.canEdit(product)) {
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

  protected canEdit({ onlyChangedByCreator, createdBy }: Product): boolean {
    if (!onlyChangedByCreator || !createdBy || createdBy.id === this.userService.user()?.userId) {
      return true;
    }
    const message = html`Esse produto só pode ser alterado pelo usuário <b>${createdBy.name}</b>. Caso precise alterar, contacte o usuário.`;
    void this.showOKAlert('Produto bloqueado para edição', message);
    return false;
  }

  protected async toggleChannel(product: Product, channel: Channel): Promise<void> {
    if (!this.canEdit(product)) {
      return;
    }
    const on = !product[channel];
    this.showChannels(product, { [channel]: on });
    if (
      await this.attempt(
        () => this.productService.changeProductAvailability(new Product({ ...product, [channel]: on })),
        'Products',
      )
    ) {
      this.showToast('GENERAL.SAVED_SUCCESS');
    } else {
      this.showChannels(product, { [channel]: !on });
    }
  }

  private async showAlertChangeAvailability(product: Product): Promise<void> {
    const saved = await this.ask<string[]>({
      title: product.name,
      message: 'PRODUCT.MENU_AVAILABILITY_ALERT_MESSAGE',
      inputs: this.getInputsAvailability(product),
      accept: 'GENERAL.SAVE',
      action: (chosen) => this.productService.changeProductAvailability(new Product({ ...product, ...toChannels(chosen) })),
    });
    if (saved) {
      this.showChannels(product, toChannels(saved.answer));
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
  }

  /** Without a product all channels are ticked. */
  protected getInputsAvailability(product?: Product): AlertInput[] {
    return CHANNELS.map(({ key, short }) => ({
      type: 'checkbox',
      value: key,
      label: this.texts.translate(short),
      checked: product ? product[key] : true,
    }));
  }

  private changeStatus(product: Product): Promise<void> {
    const active = product.status?.code === Status.ACTIVE.code;
    return this.updateProduct(new Product({ ...product, status: active ? Status.INACTIVE : Status.ACTIVE }));
  }

  private async updateProduct(changed: Product): Promise<void> {
    if (await this.attempt(() => this.productService.updateOtherFields(changed), 'Products')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.loadProducts();
    }
  }

  private async duplicate({ id, name }: Product): Promise<void> {
    const duplicated = await this.confirm({
      title: 'PRODUCT.DUPLICATE_PRODUDUCT',
      message: 'PRODUCT.CONFIRM_DUPLICATE_PRODUCT',
      params: { value: name },
      accept: 'GENERAL.DUPLICATE',
      action: () => this.productService.duplicate(id as number),
    });
    if (duplicated) {
      await this.loadProducts();
    }
  }

  private async changeCategory(product: Product): Promise<void> {
    const others = this.categories().filter(({ id }) => id !== this.categorySelected()?.id);
    const moved = await this.ask<string | undefined>({
      title: 'PRODUCT.CHANGE_CATEGORY',
      message: 'PRODUCT.SELECT_CATEGORY_CHANGE',
      params: { value: product.name },
      inputs: others.map(({ id, name }) => ({ type: 'radio', value: String(id), label: name })),
      accept: 'Trocar',
      action: (categoryId) => {
        if (!categoryId) {
          this.showToast('Selecione uma categoria');
          return false;
        }
        return this.productService.updateOtherFields(new Product({ ...product, categoryId: Number(categoryId) }));
      },
    });
    if (moved) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.loadProducts();
    }
  }

  private async remove({ id, name }: Product): Promise<void> {
    if (!hasAuthority([Authority.ADMIN, Authority.MANAGER], this.userService.estabSelected()?.authority)) {
      const message = 'Solicite ao seu gerente ou administrador do estabelecimento para realizar essa operação.';
      await this.showOKAlert('Ação não permitida', message);
      return;
    }
    const removed = await this.confirm({
      title: 'PRODUCT.DELETE_PRODUCT',
      message: 'PRODUCT.CONFIRM_DELETE_PRODUCT',
      params: { value: name },
      accept: 'GENERAL.DELETE',
      danger: true,
      action: () => this.productService.remove(id as number),
    });
    if (removed) {
      this.showToast('GENERAL.DELETED_SUCCESS');
      await this.loadProducts();
    }
  }
}
