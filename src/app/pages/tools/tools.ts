/*
 * Lists the marketing tools with their state and opens the settings page of the chosen one. The
 * list starts from the known tools and hands each the params read from the server, so a tool
 * without a param is listed too.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { pageList } from '../../core/page-list';
import type { PageName } from '../../core/navigation/page-names';
import { TranslatePipe } from '../../core/text/texts';
import { ToolItem, ToolType } from '../../services/place/tool';
import { ToolsService } from '../../services/place/tools.service';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';

/**
 * Keyed by the code type, so a new tool code without a page fails to compile.
 */
const PAGES: Readonly<Record<ToolType['code'], PageName>> = { META_PIXEL: 'MetaPixel' };

/** The marketing tools of a store or place and how each stands. */
@Component({
  selector: 'tools-page',
  templateUrl: './tools.html',
  styleUrls: ['./tools.css', './tool-status.css'],
  imports: [IonButton, IonContent, ListFaces, PageHeader, PageSheet, TranslatePipe],
})
export class Tools extends BasePage {
  private readonly toolsService = inject(ToolsService);
  protected readonly tools = pageList(
    async () => {
      const params = await this.toolsService.getParams();
      return Object.values(ToolType).map((tool) => new ToolItem(tool, params));
    },
    (error) => this.treatError(error, 'Tools'),
  );

  ionViewWillEnter(): void {
    // Loads at each entry rather than once in the constructor, so a status changed on a tool's
    // page is up to date on return.
    void this.tools.load();
  }

  protected goDetails({ code }: ToolType): void {
    void this.navigator.push(PAGES[code]);
  }
}
