import type { Received } from '../../core/model/record-enum';
/** What a rating is about; only those of stores and products are shown. */
export type RatingType = 'ESTABLISHMENT' | 'PRODUCT' | 'TAVIMOR' | 'ORDER';

/** How a rating stands with moderation. Texts: "RATING." and the code. */
export type RatingStatus =
  | 'PUBLISH'
  | 'WAITING_APPROVAL'
  | 'IN_REVIEW_REQUESTED_BY_PARTNER'
  | 'REMOVED_BY_ADMIN'
  | 'REMOVED_BY_COMPANY_POLICIES'
  | 'REMOVED_BY_IA';

export interface RatingAnswer {
  comment?: string;
  userNameAnswer?: string;
}

export class CustomerRating {
  id!: number;
  type?: RatingType;
  /** Up to 5; below 1: not rated. */
  star?: number;
  comment?: string;
  status?: RatingStatus;
  /** The store's. */
  answers: RatingAnswer[] = [];
  orderId?: number;
  productId?: number;
  productName?: string;
  dateTimeRate?: string;

  constructor(received: Received<CustomerRating>) {
    Object.assign(this, received);
    this.answers ??= [];
  }

  /** A comment is answered once, and only while customers can read it. */
  canAnswer(): boolean {
    return !!this.comment && this.answers.length === 0 && !this.status?.startsWith('REMOVED');
  }
}

/** The choices of the status filter. */
const STATUS_CHOICES = [
  { id: 'ALL', description: 'Todos', status: [] },
  { id: 'PUBLISH', description: 'Publicados', status: ['PUBLISH'] },
  { id: 'WAITING_APPROVAL', description: 'Aguardando aprovação', status: ['WAITING_APPROVAL'] },
  { id: 'IN_REVIEW', description: 'Aguardando revisão', status: ['IN_REVIEW_REQUESTED_BY_PARTNER'] },
  { id: 'REMOVED', description: 'Removidos', status: ['REMOVED_BY_ADMIN', 'REMOVED_BY_COMPANY_POLICIES', 'REMOVED_BY_IA'] },
] as const satisfies readonly { id: string; description: string; status: readonly RatingStatus[] }[];
export type RatingStatusChoice = (typeof STATUS_CHOICES)[number];

/** Which of a store's ratings to list. */
export class RatingFilter {
  readonly types: readonly RatingType[];
  statusId: RatingStatusChoice['id'] = 'ALL';
  /** The next load asks for the total too. */
  count = true;

  constructor(
    readonly establishmentId: number,
    type: RatingType,
  ) {
    this.types = [type];
  }

  getFilterStatus(): readonly RatingStatusChoice[] {
    return STATUS_CHOICES;
  }
}
