/*
 * Lets the user pick one of their own stores as a model, and choose which of its menu categories
 * go along. Picking a store emits it through selected and then loads its categories. The parent
 * reads the outcome of the second part from toCopy, which tells "no copy" (undefined) apart from
 * "nothing chosen yet" (an empty list). The choice itself is made in a dialog with one checkbox
 * per category.
 */
import { Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Attempts } from '../../../core/attempts';
import { PopoverOption } from '../../../core/model/popover-option';
import { Notices } from '../../../core/notices/notices';
import { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { CategoryService } from '../../../services/menu/category.service';
import type { MenuCategory } from '../../../services/menu/menu-category';
import { ChoiceField } from '../../../shared/fields/choice-field/choice-field';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PressField } from '../../../shared/fields/press-field/press-field';

/** The store that a new branch takes its data from, and the part of its menu to copy. */
@Component({
  selector: 'source-store',
  template: `
    <card-section heading="Cadastre novos estabelecimentos com o mesmo CNPJ ou Filiais">
      <p>Selecione um estabelecimento se desejar cadastrar utilizando dados de um já existente.</p>
      <choice-field
        label="Estabelecimento"
        placeholder="Selecione"
        [options]="options"
        [field]="form.storeId"
        (chosen)="selectStore($event)"
      />
      <ion-toggle
        justify="space-between"
        [disabled]="!form.storeId().value()"
        [checked]="copyMenu()"
        (ionChange)="copyMenu.set($event.detail.checked)"
      >
        Fazer cópia do cardápio
      </ion-toggle>
      @if (copyMenu()) {
        <press-field
          label="Categorias para copiar"
          placeholder="Selecione"
          [text]="chosenText()"
          (pressed)="showMenuCategoriesToCopy()"
        />
      }
    </card-section>
  `,
  styles: `
    p {
      margin: 0;
    }
  `,
  imports: [CardSection, ChoiceField, IonToggle, PressField],
})
export class SourceStore {
  private readonly users = inject(UserService);
  private readonly categories = inject(CategoryService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly destroyRef = inject(DestroyRef);
  readonly selected = output<Establishment>();

  /**
   * Read once on creation; a user without establishments gives an empty list, and so no options.
   */
  private readonly establishments = this.users.user()?.establishments ?? [];
  protected readonly options = this.establishments.map((store) => {
    // The trim removes the space that is left over when one of the two parts is empty.
    const address = `${store.getStreetFormattedAddress()} ${store.getComplementFormattedAddress()}`;
    return new PopoverOption(store.id ?? 0, store.tradeName ?? '', address.trim());
  });
  /**
   * 0 stands for no store. Being falsy, it keeps the toggle in the template disabled.
   */
  protected readonly form = form(signal({ storeId: 0 }));
  protected readonly copyMenu = signal(false);
  private readonly menuCategories = signal<readonly MenuCategory[]>([]);
  private readonly menuCategoriesToCopy = signal<readonly number[]>([]);
  /**
   * Two chosen ids give "2 categorias selecionada(s)"; none gives an empty text.
   */
  protected readonly chosenText = computed(() => {
    const { length } = this.menuCategoriesToCopy();
    return length ? `${length} categorias selecionada(s)` : '';
  });
  /** The categories to copy; an empty list when some are still to be chosen, nothing when no menu is copied. */
  readonly toCopy = computed(() => (this.copyMenu() ? this.menuCategoriesToCopy() : undefined));

  protected async selectStore(id: number): Promise<void> {
    const store = this.establishments.find((known) => known.id === id);
    // An id that belongs to none of the user's stores changes nothing and emits nothing.
    if (!store) {
      return;
    }
    // Emitted before the categories are requested, so the parent can fill its forms without
    // waiting for the menu.
    this.selected.emit(store);
    await this.attempts.read(
      async () => {
        this.menuCategories.set(await this.categories.get(store.storeUuid ?? ''));
        // Category ids belong to one menu, so those chosen from the previous store must not
        // survive the switch.
        this.menuCategoriesToCopy.set([]);
        // Copying is switched on with nothing chosen yet. toCopy is then an empty list, which the
        // registration page refuses until categories are picked or the toggle is turned off.
        this.copyMenu.set(true);
      },
      this.destroyRef,
      'StoreInternRegistration',
    );
  }

  /**
   * The boxes start ticked, so confirming without a change takes the whole menu. Checkbox values
   * are strings, so the ids are turned into text for the dialog and back into numbers afterwards:
   * "4" and "9" become 4 and 9.
   */
  protected async showMenuCategoriesToCopy(): Promise<void> {
    const chosen = await this.notices.ask<string[] | undefined>({
      title: 'Copiar cardápio',
      message: 'Selecione as categorias do cardápio que deseja copiar:',
      inputs: this.menuCategories().map(({ id, name }) => ({
        type: 'checkbox',
        label: name,
        value: String(id),
        checked: true,
      })),
    });
    // Without a result from the dialog the earlier choice stays as it was.
    if (chosen) {
      // a menu without categories has no boxes to tick
      this.menuCategoriesToCopy.set((chosen.answer ?? []).map(Number));
    }
  }
}
