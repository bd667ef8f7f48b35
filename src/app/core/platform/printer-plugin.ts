import { registerPlugin } from '@capacitor/core';

interface PrinterPlugin {
  /** @param options `name` is the print job's */
  printHtml(options: { name: string; html: string }): Promise<void>;
}

export const NativePrinter = registerPlugin<PrinterPlugin>('Printer');
