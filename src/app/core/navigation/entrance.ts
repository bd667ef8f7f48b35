import { computed, inject, Injectable, reflectComponentType, signal, Type } from '@angular/core';
import { hasAuthority } from '../model/authority';
import { Notices } from '../notices/notices';
import { LaterToolkit } from '../platform/later-toolkit';
import { UserService } from '../session/user.service';
import type { DialogLook, PageParams } from './page-contracts';
import type { PageName } from './page-names';
import { PAGE_TABLE, PageEntry } from './page-table';

/** A page may also look at what it is opened with. */
interface PageClass extends Type<unknown> {
  /** Whether it can do anything with these parameters; if not, it stays closed without a word. */
  accepts?(params: PageParams): boolean;
  readonly dialog?: DialogLook;
}

/** A page that may be opened, with what lands in its inputs. */
export interface Admitted {
  page: PageClass;
  inputs: PageParams;
}

/** Lets users into the pages that are for them, and fetches the pages' code. `Navigator` asks it first. */
@Injectable({ providedIn: 'root' })
export class Entrance {
  private readonly table = inject(PAGE_TABLE);
  private readonly users = inject(UserService);
  private readonly notices = inject(Notices);
  private readonly toolkit = inject(LaterToolkit);
  private readonly loads = signal(0);
  readonly loading = computed(() => this.loads() > 0);

  /** Yields nothing when the page stays closed; a refusal or failure has been told then. */
  async admit(name: PageName, params: PageParams = {}, toSignIn: () => Promise<unknown>): Promise<Admitted | undefined> {
    const entry = this.table[name];
    if (entry.access !== 'everyone') {
      const user = await this.users.loadUser();
      if (!user) {
        await toSignIn();
      }
      if (!(await this.mayEnter(entry)) || !user) {
        return undefined;
      }
    }
    const page = await this.load(name);
    return page && page.accepts?.(params) !== false ? { page, inputs: knownInputs(page, params) } : undefined;
  }

  private async mayEnter({ access, refusal }: PageEntry): Promise<boolean> {
    const role = this.users.estabSelected()?.authority ?? this.users.placeSelected()?.authority;
    if (!access?.length || access === 'everyone' || hasAuthority(access, role)) {
      return true;
    }
    this.notices.showToast('Ops! Ação não permitida');
    if (refusal) {
      await this.notices.showOKAlert('Permissão negada', refusal);
    }
    return false;
  }

  private async load(name: PageName): Promise<PageClass | undefined> {
    this.loads.update((loads) => loads + 1);
    try {
      if (name !== 'Login') {
        await this.toolkit.load();
      }
      return await this.table[name].load?.();
    } catch {
      this.notices.showToast('Não foi possível abrir a tela. Verifique sua conexão e tente novamente.');
      return undefined;
    } finally {
      this.loads.update((loads) => loads - 1);
    }
  }
}

/** Pages are asked for with more parameters than some of them take; for what isn't known their own defaults hold. */
function knownInputs(page: Type<unknown>, params: PageParams): PageParams {
  const inputs = reflectComponentType(page)?.inputs.map(({ templateName }) => templateName) ?? [];
  return Object.fromEntries(Object.entries(params).filter(([name, value]) => value !== undefined && inputs.includes(name)));
}
