import { inject, Injectable } from '@angular/core';
import { Environment } from '../settings';
import { Device } from './device';
import { NativePlugins } from './native-plugins';
import { RecordStore } from './record-store';

export type TokenName = 'token' | 'refreshToken';

/**
 * Keeps the tokens: on phones in the system's secure store, elsewhere (and when that store refuses)
 * enciphered in the record store.
 */
@Injectable({ providedIn: 'root' })
export class TokenStore {
  private readonly records = inject(RecordStore);
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private key?: Promise<CryptoKey>;
  private readonly unkept = new Map<TokenName, string>();
  /** As read or kept last, for when the record store gives out while somebody works. */
  private readonly known: Partial<Record<TokenName, string>> = {};
  private lastTurn: Promise<unknown> = Promise.resolve();

  /** Never fails: a value that can't be read counts as absent. */
  get(name: TokenName): Promise<string | undefined> {
    // on phones a sealed value lies there only since the secure store refused it, so it is the newer one
    return this.inTurn(
      async () => (this.known[name] = this.unkept.get(name) ?? (await this.getSealed(name)) ?? (await this.getSecure(name))),
    );
  }

  /** Never fails: a value that no store takes lasts until the app is closed. */
  set(name: TokenName, value: string): Promise<void> {
    return this.inTurn(async () => {
      try {
        await this.keep(name, value);
        this.unkept.delete(name);
        this.known[name] = value;
      } catch {
        this.unkept.set(name, value);
      }
    });
  }

  remove(name: TokenName): Promise<void> {
    return this.inTurn(async () => {
      this.unkept.delete(name);
      this.known[name] = undefined;
      const removals: Promise<unknown>[] = [this.records.remove(name)];
      if (this.device.isNative) {
        removals.push(this.plugins.secureStorage().then((m) => m.SecureStoragePlugin.remove({ key: name })));
      }
      await Promise.allSettled(removals);
    });
  }

  /** Not every caller waits for a token to be stored, yet whoever reads or removes it next must find it there. */
  private inTurn<T>(step: () => Promise<T>): Promise<T> {
    const turn = this.lastTurn.then(step);
    this.lastTurn = turn.catch(() => undefined);
    return turn;
  }

  private async getSealed(name: TokenName): Promise<string | undefined> {
    let sealed: string | undefined;
    try {
      sealed = await this.records.get<string>(name);
    } catch {
      return this.known[name];
    }
    try {
      return sealed && (await this.open(sealed));
    } catch {
      return undefined;
    }
  }

  private async getSecure(name: TokenName): Promise<string | undefined> {
    if (!this.device.isNative) {
      return undefined;
    }
    try {
      const { SecureStoragePlugin } = await this.plugins.secureStorage();
      return (await SecureStoragePlugin.get({ key: name })).value;
    } catch {
      return undefined;
    }
  }

  private async keep(name: TokenName, value: string): Promise<void> {
    if (this.device.isNative) {
      try {
        const { SecureStoragePlugin } = await this.plugins.secureStorage();
        await SecureStoragePlugin.set({ key: name, value });
        await this.records.remove(name);
        return;
      } catch {
        // the record store takes it
      }
    }
    await this.records.set(name, await this.seal(value));
  }

  private async seal(text: string): Promise<string> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const cipher = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.cipherKey(), new TextEncoder().encode(text));
    return btoa(String.fromCharCode(...iv, ...new Uint8Array(cipher)));
  }

  private async open(sealed: string): Promise<string> {
    const bytes = Uint8Array.from(atob(sealed), (character) => character.charCodeAt(0));
    const plain = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: bytes.slice(0, 12) },
      await this.cipherKey(),
      bytes.slice(12),
    );
    return new TextDecoder().decode(plain);
  }

  private cipherKey(): Promise<CryptoKey> {
    this.key ??= crypto.subtle
      .digest('SHA-256', new TextEncoder().encode(Environment.tokenPassphrase))
      .then((digest) => crypto.subtle.importKey('raw', digest, 'AES-GCM', false, ['encrypt', 'decrypt']));
    return this.key;
  }
}
