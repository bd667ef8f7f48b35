import { Injectable } from '@angular/core';
import { textStore } from '../platform/preferences';

const TOKEN_OWNER = 'tokenOwner';

/**
 * Whose the kept tokens are. All windows of the console share them, so that a sign-in in one could make another go on
 * as somebody else. A token's owner is named after the token is kept, and so must be read after it.
 */
@Injectable({ providedIn: 'root' })
export class TokenOwner {
  /** Who works in this window; empty once they left, nothing where nobody has signed in. */
  private own?: string;

  /** Whether a sign-in is kept. Those from before owners were kept don't show. */
  isKept(): boolean {
    return textStore.get(TOKEN_OWNER) !== undefined;
  }

  /** This window takes up the sign-in that is kept. */
  adopt(): void {
    this.own = textStore.get(TOKEN_OWNER);
  }

  claim(userId: number): void {
    this.own = String(userId);
    textStore.set(TOKEN_OWNER, this.own);
  }

  release(): void {
    textStore.remove(TOKEN_OWNER);
  }

  /** Fails when the tokens are no longer those of this window's user. */
  require(): void {
    if (textStore.get(TOKEN_OWNER) !== this.own) {
      throw new Error('Somebody else signed in, or the user signed out, in another window.');
    }
  }

  /** The user of this window goes. Yields whether the tokens go too: those of somebody else stay. */
  leave(): boolean {
    const kept = textStore.get(TOKEN_OWNER);
    const isOther = this.own !== undefined && kept !== undefined && kept !== this.own;
    this.own = '';
    if (!isOther) {
      this.release();
    }
    return !isOther;
  }

  /** Tells when somebody else signs in in another window while a user works in this one. */
  onOther(handler: () => void): void {
    textStore.follow(TOKEN_OWNER, (owner) => {
      if (this.own && owner && owner !== this.own) {
        handler();
      }
    });
  }
}
