import { computed, inject, Injectable, reflectComponentType, signal, Type } from '@angular/core';
import { hasAuthority } from '../model/authority';
import { Notices } from '../notices/notices';
import { LaterToolkit } from '../platform/later-toolkit';
import { StartSteps } from '../session/start-steps';
import { Restart } from '../restart';
import { UserService } from '../session/user.service';
import type { DialogLook, PageParams } from './page-contracts';
import type { PageName } from './page-names';
import { PAGE_TABLE, PageEntry } from './page-table';

/** A page may also look at what it is opened with. */
interface PageClass extends Type<unknown> {
  /** Whether it can do anything with these parameters; if not, it stays closed without a word, and its address leads home. */
  accepts?(params: PageParams): boolean;
  readonly dialog?: DialogLook;
}

/** A page that may be opened, with what lands in its inputs. */
export interface Admitted {
  page: PageClass;
  inputs: PageParams;
}

/** Where whoever can't enter goes instead. */
interface WaysOut {
  toSignIn: () => Promise<unknown>;
  /** There the user chooses a store where none is selected. */
  toHome: () => Promise<unknown>;
}

/** Lets users into the pages that are for them, and fetches the pages' code. `Navigator` asks it first. */
@Injectable({ providedIn: 'root' })
export class Entrance {
  private readonly table = inject(PAGE_TABLE);
  private readonly users = inject(UserService);
  private readonly startSteps = inject(StartSteps);
  private readonly notices = inject(Notices);
  private readonly toolkit = inject(LaterToolkit);
  private readonly restart = inject(Restart);
  private readonly loads = signal(0);
  readonly loading = computed(() => this.loads() > 0);

  /** Yields nothing when the page stays closed; a refusal or failure has been told then. */
  async admit(name: PageName, params: PageParams = {}, ways: WaysOut): Promise<Admitted | undefined> {
    const entry = this.table[name];
    if (entry.access !== 'everyone') {
      if (!this.users.user()) {
        // the public pages start without
        await this.startSteps.take(() => this.users.resumeSignIn());
      }
      if (!this.users.user()) {
        await ways.toSignIn();
        return undefined;
      }
      if (!this.hasWorkplace(entry)) {
        await ways.toHome();
        return undefined;
      }
      if (!(await this.mayEnter(entry))) {
        return undefined;
      }
    }
    const page = await this.load(name);
    if (page?.accepts?.(params) === false) {
      await ways.toHome();
      return undefined;
    }
    return page && { page, inputs: knownInputs(page, params) };
  }

  private hasWorkplace({ access, worksFor = access?.length ? 'either' : undefined }: PageEntry): boolean {
    const store = !!this.users.estabSelected();
    const place = !!this.users.placeSelected();
    return !worksFor || { store, place, either: store || place }[worksFor];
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
      this.restart.offer('Não foi possível abrir a tela.');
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
