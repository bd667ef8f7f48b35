import { Component, effect, input } from '@angular/core';
import { latest } from '../../core/latest';

/** Large enough to be printed. */
const PIXELS = 600;

/**
 * The QR code of a link, which browsers can save as a large picture.
 * @example <qr-code #code [link]="link" [size]="150" /> <ion-button (click)="code.download(store.tradeName)">Baixar</ion-button>
 */
@Component({
  selector: 'qr-code',
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
  template: `
    @if (image.value(); as picture) {
      <img alt="QR Code" [src]="picture" [width]="size()" [height]="size()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    img {
      display: block;
    }
  `,
})
export class QrCode {
  readonly link = input.required<string>();
  /** As shown, in pixels. */
  readonly size = input.required<number>();
  protected readonly image = latest(draw);

  constructor() {
    effect(() => void this.image.load(this.link()));
  }

  /** @param name follows "QRCode " in the name of the file */
  download(name: string | undefined): void {
    const picture = this.image.value();
    if (picture) {
      const anchor = document.createElement('a');
      anchor.href = picture;
      anchor.download = `QRCode ${name}`;
      anchor.click();
    }
  }
}

async function draw(link: string): Promise<string> {
  const { default: codes } = await import('qrcode');
  return codes.toDataURL(link, { errorCorrectionLevel: 'L', width: PIXELS });
}
