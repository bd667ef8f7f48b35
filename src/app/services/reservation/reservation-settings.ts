import { formatDay } from '../../core/local-date';
import type { Received } from '../../core/model/record-enum';

/** The store's general settings, or those of one date that replace them. */
export type ReservationConfigType = 'DEFAULT' | 'SPECIAL_DATE';
/** Places are counted as people, or as tables with their seats. */
export type ReservationType = 'PEOPLE' | 'TABLE';
/** A row of hours is a period in which times are generated, or a single time. */
export type ReservationPeriodType = 'PERIOD' | 'HOUR';
/** One fee for a reservation, or for each person. */
export type ReservationFeeType = 'TRANSACTION' | 'PEOPLE';
export type AdvancePeriod = 'DAYS' | 'WEEKS' | 'MONTHS' | 'YEARS';

/** How a store takes table reservations. */
export class ReservationSettings {
  id?: number;
  storeId?: number;
  configType: ReservationConfigType;
  reservationType: ReservationType;
  periodType: ReservationPeriodType;
  /** Minutes between the times of a period; as typed once somebody has changed them. */
  periodInterval?: number | string;
  feeType: ReservationFeeType;
  /** How far ahead customers may book, counted in `advancePeriod`. */
  timeInAdvance?: number | string | null;
  advancePeriod?: AdvancePeriod;
  /** Hours before a reservation of the same day. */
  minimumAdvanceTime?: number;
  /** Minutes that a customer may be late. */
  delayTolerance?: number;
  automaticallyApprove?: boolean;
  /** The most and the fewest people of one reservation; 0 for no limit. */
  approvalLimit: number;
  minApprovalLimit: number;
  /** A reservation beyond the limit waits for the staff's approval. */
  manualIfLimitOver?: boolean;
  /** How many people fewer than its seats may take a table; 0 for no limit. */
  minSeatLimit: number;
  /** Customers may book by themselves. */
  selfService?: boolean;
  /** A draft until the set-up is finished. */
  status?: 'DRAFT' | 'ACTIVE';
  /** A fee is charged in advance. */
  paymentRequired?: boolean;
  description?: string;
  descriptionFee?: string;
  /** Of a special date. */
  name?: string;
  /** "YYYY-MM-DD" */
  specialDate?: string;
  /** A key or plain text. */
  readonly titlePage: string;

  constructor(received?: Received<ReservationSettings>) {
    Object.assign(this, received);
    this.approvalLimit ??= 0;
    this.minApprovalLimit ??= 0;
    this.minSeatLimit ??= 0;
    this.configType ||= 'DEFAULT';
    this.reservationType ||= 'TABLE';
    this.periodType ||= 'PERIOD';
    if (!received?.periodType) {
      this.periodInterval = 30;
    }
    this.feeType = this.chooseFeeType();
    if (!this.id) {
      Object.assign(this, {
        status: 'DRAFT',
        delayTolerance: 15,
        manualIfLimitOver: false,
        minimumAdvanceTime: 1,
        selfService: true,
      });
    }
    this.titlePage = this.chooseTitle();
  }

  /** Tables have one fee for the reservation alone. */
  private chooseFeeType(): ReservationFeeType {
    return this.reservationType === 'TABLE' ? 'TRANSACTION' : this.feeType || 'TRANSACTION';
  }

  private chooseTitle(): string {
    if (this.configType === 'DEFAULT') {
      return 'RESERVATION.CONFIG_TITLE';
    }
    return this.specialDate
      ? `${this.name || 'Data especial'} (${formatDay(this.specialDate)})`
      : 'RESERVATION.CONFIG_SPECIAL_DATE_TITLE';
  }

  toJson(): object {
    const timeInAdvance = Number(this.timeInAdvance ?? NaN);
    return {
      id: this.id ?? null,
      storeId: this.storeId,
      timeInAdvance: Number.isNaN(timeInAdvance) ? null : timeInAdvance,
      advancePeriod: this.advancePeriod,
      delayTolerance: this.delayTolerance,
      automaticallyApprove: this.automaticallyApprove,
      approvalLimit: this.approvalLimit || 0,
      reservationType: this.reservationType,
      manualIfLimitOver: this.manualIfLimitOver,
      minimumAdvanceTime: this.minimumAdvanceTime || 0,
      minSeatLimit: this.minSeatLimit || 0,
      status: this.status || null,
      feeType: this.chooseFeeType(),
      paymentRequired: this.paymentRequired,
      description: this.description,
      descriptionFee: this.descriptionFee,
      periodType: this.periodType,
      periodInterval: this.periodInterval,
      selfService: this.selfService,
      configType: this.configType,
      minApprovalLimit: this.minApprovalLimit,
      ...(this.configType === 'SPECIAL_DATE' && { name: this.name, specialDate: this.specialDate }),
    };
  }
}
