import type { DateLike } from '../../core/local-date';

export class WalletStatementFilter {
  startDate?: string;
  endDate?: string;
  size?: number;
  /** From 1 on. */
  page?: number;
  readonly orderBy: string;
  readonly sort: string;

  constructor(filter: Pick<WalletStatementFilter, 'startDate' | 'endDate' | 'size' | 'page'>) {
    Object.assign(this, filter);
    this.orderBy = 'date';
    this.sort = 'desc';
  }
}

export interface StatementLine {
  date?: DateLike;
  /** Below 0 for what was spent. */
  value: number;
  category?: string;
  /** A key of the language file, or plain text. */
  description?: string;
  /** How many messages or charges the line stands for. */
  transactions?: number;
}

/** One page of the statement. */
export class WalletStatementList {
  readonly statements: readonly StatementLine[];
  readonly totalRecords: number;

  constructor(received: { statements?: readonly StatementLine[]; totalRecords?: number } = {}) {
    this.totalRecords = received.totalRecords ?? 0;
    this.statements = (received.statements ?? []).map((line) => ({ ...line, description: describe(line) }));
  }
}

function describe({ category, value, description }: StatementLine): string | undefined {
  switch (category) {
    case 'SMS':
      return 'Envio de SMS';
    case 'VOUCHER_TAVIMOR':
      return 'Crédito disponibilizado pela Tavimor';
    case 'PIX':
    case 'BANK_SLIP':
    case 'CREDIT_CARD':
      return value > 0 ? `WALLET.CREDIT_ADDED_BY_${category}` : `WALLET.${category}`;
    default:
      return category || description;
  }
}
