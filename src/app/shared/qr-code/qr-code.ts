import { Component, input, resource } from '@angular/core';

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
    @if (image.hasValue()) {
      <img alt="QR Code" [src]="image.value()" [width]="size()" [height]="size()" />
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
  protected readonly image = resource({ params: () => this.link(), loader: ({ params }) => draw(params) });

  /** @param name follows "QRCode " in the name of the file */
  download(name: string | undefined): void {
    if (this.image.hasValue()) {
      const anchor = document.createElement('a');
      anchor.href = this.image.value();
      anchor.download = `QRCode ${name}`;
      anchor.click();
    }
  }
}

async function draw(link: string): Promise<string> {
  const { default: codes } = await import('qrcode');
  return codes.toDataURL(link, { errorCorrectionLevel: 'L', width: PIXELS });
}
