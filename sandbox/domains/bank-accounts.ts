import type { Owner } from '../world/accounts.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';

export const accountStatuses = ['ACTIVE', 'WAITING_APPROVAL', 'WAITING_KYC', 'KYC_IN_ANALYSIS', 'BLOCKED'] as const;
export type AccountStatus = (typeof accountStatuses)[number];

/** Where a store or place gets its money, and what became of the payment account that this opens. */
interface BankAccount {
  id: number;
  owner: Owner;
  /** The form as it was sent. */
  details: Record<string, unknown>;
  status: AccountStatus;
  /** When the payment provider will have approved it. */
  approvedAt?: number;
}

/** How long the payment provider takes to approve a new account. */
const approvalMs = 60_000;

export class BankAccounts {
  private readonly accounts = new Table<BankAccount>(1401);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  of(owner: Owner): BankAccount | undefined {
    const key = JSON.stringify(owner);
    return this.accounts.find((account) => JSON.stringify(account.owner) === key);
  }

  save(owner: Owner, details: Record<string, unknown>): BankAccount {
    const known = this.of(owner);
    if (known) return Object.assign(known, { details });
    return this.accounts.add({ owner, details, status: 'WAITING_APPROVAL', approvedAt: this.world.clock.now() + approvalMs });
  }

  close(owner: Owner): void {
    const account = this.of(owner);
    if (account) this.accounts.remove(account.id);
  }

  statusOf(owner: Owner): AccountStatus | undefined {
    const account = this.of(owner);
    const approved = (account?.approvedAt ?? Infinity) <= this.world.clock.now();
    if (!approved) return account?.status;
    return account?.status === 'KYC_IN_ANALYSIS' ? 'ACTIVE' : 'WAITING_KYC';
  }

  /** The owner has proved who he is, where that was still to be done. */
  identify(owner: Owner): void {
    const account = this.of(owner);
    if (account && this.statusOf(owner) === 'WAITING_KYC') {
      Object.assign(account, { status: 'KYC_IN_ANALYSIS', approvedAt: this.world.clock.now() + approvalMs });
    }
  }
}
