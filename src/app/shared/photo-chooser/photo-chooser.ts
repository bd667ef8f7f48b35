import { Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { addIcons } from 'ionicons';
import { camera, close, images, trash } from 'ionicons/icons';
import { ActionSheets, SheetAction } from '../../core/notices/action-sheets';
import { Busy } from '../../core/notices/busy';
import { Notices } from '../../core/notices/notices';
import { Device } from '../../core/platform/device';
import type { PictureSource } from '../../core/platform/pictures';
import type { Picture } from '../../core/session/establishment';
import { TranslatePipe } from '../../core/text/texts';
import { PhotoService } from '../../services/photo/photo.service';
import { Photo } from '../photo/photo';

/**
 * The picture of a record, with the ways to replace it: the camera and the gallery on phones, a file in browsers. A new
 * picture comes as a data URL, small enough to send; the page keeps it, and asks before it removes one.
 * Its size is that of the element.
 * @example
 * <photo-chooser
 *   heading="PRODUCTS_REGISTRATION.PRODUCT_PHOTO"
 *   [photo]="product().photo"
 *   [newPhoto]="product().photoBase64"
 *   (chosen)="change({ photoBase64: $event })"
 *   (removePressed)="removePhoto()"
 * />
 */
@Component({
  selector: 'photo-chooser',
  template: `
    <button type="button" (click)="showOptions()">
      <img alt="" [class.none]="!hasPhoto()" [photo]="newPhoto() || photo()" />
      <span>
        <span class="for-readers">{{ heading() | translate }}:</span>
        {{ 'GENERAL.EDIT' | translate }}
      </span>
    </button>
    <input #file type="file" accept="image/*" hidden (change)="readFile($event)" />
  `,
  styleUrl: './photo-chooser.css',
  imports: [Photo, TranslatePipe],
})
export class PhotoChooser {
  private readonly photos = inject(PhotoService);
  private readonly sheets = inject(ActionSheets);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private readonly device = inject(Device);
  private readonly file = viewChild.required<ElementRef<HTMLInputElement>>('file');

  /** What the picture shows. */
  readonly heading = input.required<string>();
  /** As stored. */
  readonly photo = input<Picture | null>();
  /** As chosen here, until it is stored. */
  readonly newPhoto = input<string | null>();
  readonly removeText = input('GENERAL.DELETE');
  /** Shown when no picture came back. */
  readonly failure = input('GENERAL.FAIL_OPERATION');
  readonly chosen = output<string>();
  readonly removePressed = output();

  protected readonly hasPhoto = computed(() => !!(this.photo() || this.newPhoto()));

  constructor() {
    addIcons({ camera, close, images, trash });
  }

  protected showOptions(): void {
    const { isNative } = this.device;
    if (!isNative && !this.hasPhoto()) {
      this.chooseFile();
      return;
    }
    const sources: SheetAction[] = isNative
      ? [
          { text: 'GENERAL.CAMERA', icon: 'camera', run: () => this.take('CAMERA') },
          { text: 'GENERAL.GALLERY', icon: 'images', run: () => this.take('PHOTOLIBRARY') },
        ]
      : [{ text: 'GENERAL.EDIT', icon: 'images', run: () => this.chooseFile() }];
    const remove: SheetAction = { text: this.removeText(), icon: 'trash', danger: true, run: () => this.removePressed.emit() };
    void this.sheets.open(this.heading(), this.hasPhoto() ? [...sources, remove] : sources);
  }

  private chooseFile(): void {
    const input = this.file().nativeElement;
    // so that the same file can be chosen again
    input.value = '';
    input.click();
  }

  protected readFile(event: Event): void {
    if ((event.target as HTMLInputElement).files?.length) {
      void this.getImage(() => this.photos.getImage(false, undefined, event));
    }
  }

  private take(source: PictureSource): Promise<void> {
    return this.getImage(() => this.photos.getImage(true, source));
  }

  private async getImage(read: () => Promise<string>): Promise<void> {
    try {
      this.chosen.emit(await this.busy.run(read));
    } catch {
      this.notices.showToast(this.failure());
    }
  }
}
