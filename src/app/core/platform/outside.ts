import { inject, Injectable } from '@angular/core';
import { Environment } from '../settings';
import { html, Markup } from '../text/markup';
import { Device } from './device';
import { NativePlugins } from './native-plugins';

/** A link that could not be shared as asked; the message tells what was done in its place. */
export class ShareFailure extends Error {
  constructor(readonly markup: Markup) {
    super(markup.html);
  }
}

/** The ways out of the console: other apps, web pages, the clipboard. */
@Injectable({ providedIn: 'root' })
export class Outside {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);

  /** A web page: in the in-app browser of the native shell, else in a new window. */
  async openBrowser(address: string): Promise<void> {
    if (!this.device.isNative) {
      window.open(address, '_blank', 'noopener');
      return;
    }
    const { Browser } = await this.plugins.browser();
    await Browser.open({ url: address, toolbarColor: '#FFFFFF' }).catch(() => this.openApp(address));
  }

  /** Browsers open windows only shortly after a tap; native apps whenever asked to. */
  mayOpenWindow(): boolean {
    return this.device.isNative || (navigator.userActivation?.isActive ?? true);
  }

  /** An address that belongs to another app of the device. */
  async openApp(address: string): Promise<void> {
    const { AppLauncher } = await this.plugins.appLauncher();
    const { completed } = await AppLauncher.openUrl({ url: address });
    if (!completed) {
      throw new Error('No app of the device opens the address.');
    }
  }

  /** @param phone country code and digits */
  async openWhatsApp(phone: string, text: string): Promise<void> {
    const query = `phone=${phone}&text=${encodeURIComponent(text)}`;
    if (this.device.isNative) {
      await this.openApp(this.device.isAndroid ? `whatsapp://send?${query}` : `${Environment.messagingWeb}/send?${query}`);
    } else {
      window.open(`${Environment.messagingWeb}/send?${query}`, '_blank', 'noopener');
    }
  }

  async copyToClipboard(text: string): Promise<void> {
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      copyThroughField(text);
    }
  }

  /** Shares a link; on a desktop, and when sharing fails, copies it and fails with a `ShareFailure` that says so. */
  async shareLink(link: string, title?: string): Promise<void> {
    if (this.device.isDesktopBrowser) {
      await this.copyToClipboard(link);
      throw new ShareFailure(
        html`O link foi <b>copiado</b>, basta colar nas suas redes sociais ou WhatsApp.<br><br>Para uma melhor experiência, baixe o aplicativo <b>Tavimor Parceiros</b>, e compartilhe direto pelo WhatsApp ou Redes Sociais.`,
      );
    }
    try {
      if (this.device.isNative) {
        const { Share } = await this.plugins.share();
        await Share.share({ text: title, url: link, dialogTitle: 'Compartilhar via:' });
      } else {
        await navigator.share({ title, url: link });
      }
    } catch (error) {
      // the user closed the share sheet
      if (/abort|cancel/i.test(String(error))) {
        return;
      }
      await this.copyToClipboard(link);
      throw new ShareFailure(html`Ocorreu um erro ao tentar compartilhar, mas o link foi copiado.`);
    }
  }
}

/** For pages that may not use the clipboard, as those without a secure connection. */
function copyThroughField(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.cssText = 'position: fixed; opacity: 0';
  document.body.append(field);
  field.select();
  const copied = document.execCommand('copy');
  field.remove();
  if (!copied) {
    throw new Error('The text could not be copied.');
  }
}
