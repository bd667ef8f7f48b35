/*
 * Shows a notice for an unfinished page or, on the two landing pages, a welcome, with links to the
 * pages that are ready. The links are computed from the side menu, so they follow the user's role
 * and the selected store or place. Entering a landing page also publishes an event that depends on
 * whether a store or place is selected.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { BasePage } from '../../core/base-page';
import { buildHash, PAGE_TABLE } from '../../core/navigation/page-table';
import { PageHeader } from '../../shared/page-header/page-header';
import { addMenuIcons } from '../menu-icons';
import { Menu } from '../menu.service';

/** Stands in for a page that is still being built; as the landing page it welcomes and leads to those that are there. */
@Component({
  selector: 'coming-soon',
  templateUrl: './coming-soon.html',
  styleUrl: './coming-soon.css',
  imports: [IonButton, IonContent, IonIcon, PageHeader],
})
export class ComingSoon extends BasePage {
  private readonly pages = inject(PAGE_TABLE);
  protected readonly menu = inject(Menu);
  /**
   * Read once, when the page is created, and used for both `isHome` and `ready`.
   */
  private readonly page = this.navigator.activePage() ?? 'Home';
  protected readonly isHome = ['Home', 'PlaceHome'].includes(this.page);
  protected readonly firstName = this.userService.user()?.userCompleteName.split(' ')[0];
  /**
   * Groups are flattened first, each sub-entry taking its group's icon, so 'Orders' gets
   * 'receipt'. Entries without a page drop out, as do those with the same `load` as this page,
   * which would only lead to this component again.
   */
  protected readonly ready = computed(() =>
    this.menu
      .menus()
      .flatMap(({ icon, subMenus, ...entry }) => [{ ...entry, icon }, ...subMenus.map((sub) => ({ ...sub, icon }))])
      .flatMap(({ title, page, icon }) =>
        page && this.pages[page].load !== this.pages[this.page].load
          ? [{ title, page, icon, hash: buildHash(this.pages, page, undefined) }]
          : [],
      ),
  );

  constructor() {
    super();
    addMenuIcons();
  }

  ionViewDidEnter(): void {
    if (this.isHome) {
      const selected = this.userService.estabSelected() ?? this.userService.placeSelected();
      this.bus.publish(selected ? 'app:checkVersionNews' : 'user:showModalStores');
    }
  }
}
