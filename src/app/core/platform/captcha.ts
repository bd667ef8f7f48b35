import { Injectable } from '@angular/core';
import { Environment, isProduction } from '../settings';
import { loadScript } from './load-script';

/** The part of the service's library that is used. */
interface CaptchaLibrary {
  ready(done: () => void): void;
  render(element: HTMLElement, options: object): number;
  execute(widget: number): void;
}

/** The service or its widget isn't there. */
export class CaptchaMissing extends Error {}

/** Tells people from robots, without showing itself to most people. In production only. */
@Injectable({ providedIn: 'root' })
export class Captcha {
  private finish?: (token?: string) => void;

  readonly isNeeded = isProduction;

  /** Fetches the service's script while the form is being filled in. */
  prepare(): void {
    if (this.isNeeded()) {
      this.load().catch(() => undefined);
    }
  }

  /**
   * Yields a token, good for one request within two minutes; nothing when there was no answer, or when it was asked for
   * anew: a person may have closed the riddle, which the service doesn't tell.
   */
  async solve(): Promise<string | undefined> {
    const library = await this.load();
    this.finish?.();
    const element = document.body.appendChild(document.createElement('div'));
    try {
      return await new Promise<string | undefined>((resolve, reject) => {
        this.finish = resolve;
        const widget = library.render(element, {
          sitekey: Environment.recaptchaKey,
          size: 'invisible',
          callback: (token?: string) => resolve(token || undefined),
          'error-callback': reject,
        });
        library.execute(widget);
      });
    } finally {
      element.remove();
    }
  }

  private async load(): Promise<CaptchaLibrary> {
    try {
      await loadScript(`${Environment.recaptchaScript}?render=explicit&hl=pt-BR`);
    } catch (error) {
      throw new CaptchaMissing(String(error));
    }
    const { grecaptcha } = window as { grecaptcha?: CaptchaLibrary };
    if (!grecaptcha) {
      throw new CaptchaMissing();
    }
    await new Promise<void>((resolve) => grecaptcha.ready(resolve));
    return grecaptcha;
  }
}
