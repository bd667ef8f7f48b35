import { inject, Injectable } from '@angular/core';
import { Device } from './device';
import { NativePlugins } from './native-plugins';

/** Laid out, else it prints blank, but not to be seen. */
const HIDDEN = 'position: fixed; left: 0; bottom: 0; width: 80mm; height: 1px; border: 0; opacity: 0; pointer-events: none';

/** Prints a document of its own, without the page around it. */
@Injectable({ providedIn: 'root' })
export class Printer {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);

  /**
   * Completes when printing has started; nobody learns whether the paper came out.
   * @param name the print job's; in browsers the id of the frame, which goes when the print dialog closes
   */
  async print(name: string, html: string): Promise<void> {
    if (this.device.isNative) {
      const { NativePrinter } = await this.plugins.printer();
      await NativePrinter.printHtml({ name, html });
    } else {
      await printFrame(name, html);
    }
  }
}

async function printFrame(id: string, html: string): Promise<void> {
  const frame = document.createElement('iframe');
  Object.assign(frame, { id, srcdoc: html, tabIndex: -1 });
  frame.setAttribute('aria-hidden', 'true');
  frame.style.cssText = HIDDEN;
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }));
  document.body.append(frame);
  await loaded;
  const view = frame.contentWindow as Window;
  view.addEventListener('afterprint', () => frame.remove());
  view.focus();
  view.print();
}
