import { inject, Injectable } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { OverlayStack } from '../navigation/overlay-stack';
import { Texts } from '../text/texts';

export interface SheetAction {
  text: string;
  /** The name of an icon that was added. */
  icon?: string;
  danger?: boolean;
  run: () => unknown;
}

/** Lists of actions from the bottom of the screen; the last one cancels. Texts may be keys of the language file. */
@Injectable({ providedIn: 'root' })
export class ActionSheets {
  private readonly sheets = inject(ActionSheetController);
  private readonly overlays = inject(OverlayStack);
  private readonly texts = inject(Texts);

  async open(title: string, actions: readonly SheetAction[], cancel = 'GENERAL.CANCEL'): Promise<void> {
    const buttons = actions.map(({ text, icon, danger, run }) => ({
      text: this.texts.translate(text),
      icon,
      role: danger ? 'destructive' : undefined,
      // not awaited: the sheet is to close first
      handler: () => void run(),
    }));
    const header = this.texts.translate(title);
    const end = await this.overlays.presentOnce(`sheet ${header}`, () =>
      this.sheets.create({
        header,
        buttons: [...buttons, { text: this.texts.translate(cancel), icon: 'close', role: 'cancel' }],
      }),
    );
    await end?.();
  }
}
