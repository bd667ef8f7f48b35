import type { Customer } from '../customers.ts';
import type { StoreTable } from '../tables.ts';

/** From the least to the most advanced. */
export const orderStatuses = [
  'WAITING_PAYMENT',
  'RESERVED',
  'IN_QUEUE',
  'IN_PRODUCTION',
  'PARTIAL_DELIVERED',
  'FINISHED',
  'DELIVERED',
  'RATED',
  'CANCELED_BY_ESTABLISHMENT',
  'CANCELED_BY_CUSTOMER',
  'NON_PAYMENT',
] as const;
export type OrderStatus = (typeof orderStatuses)[number];
export type Cancelled = 'CANCELED_BY_ESTABLISHMENT' | 'CANCELED_BY_CUSTOMER';

export type PickupOption = 'TO_GO' | 'FOR_HERE' | 'DELIVERY' | 'DRIVE_IN';
export type PaymentStatus = 'PENDING' | 'PAID' | 'REVERSED' | 'REVERSED_FAIL' | 'CANCELLED';

/** What a customer bought in one go, from one store or from several of a place. */
export interface Purchase {
  id: number;
  placeId?: number;
  /** The place's own number for it. */
  orderNumber: number;
  orderedAt: number;
  customer: Customer;
  /** The table whose code the customer scanned; such an order has no `pickupOption`. */
  table?: StoreTable;
  pickupOption?: PickupOption;
  /** The vehicle, for a drive-in order. */
  deliveryAddress?: Record<string, string | number>;
  couponCode?: string;
  reservation?: { id: number; type: 'RESERVE' | 'PRE_SALE'; date: string; time?: string; startedAt?: number };
  parts: Part[];
}

/** One store's share of a purchase, which that store knows as an order. */
export interface Part {
  id: number;
  storeId: number;
  orderNumber: number;
  status: OrderStatus;
  items: Item[];
  discount: number;
  deliveryFee?: number;
  paymentMethod: string;
  paymentStatus: PaymentStatus;
  cardBrand?: string;
  /** The cash that the customer will hand over. */
  changeFor?: number;
  /** For the invoice. */
  userDocument?: string;
  /** Minutes from the scheduled time to the end of the delivery window. */
  delayToDelivery?: number;
  endedAt?: number;
  rejectReason?: { reason: string; note?: string };
}

export interface Item {
  id: number;
  productId: number;
  productName: string;
  quantity: number;
  total: number;
  note?: string;
  complements: { name: string; complementOptions: { name: string; quantity: number }[] }[];
  status: OrderStatus;
}

export const rank = (status: OrderStatus): number => orderStatuses.indexOf(status);
export const isCancelled = ({ status }: Part): boolean => rank(status) >= rank('CANCELED_BY_ESTABLISHMENT');
export const cents = (amount: number): number => Math.round(amount * 100) / 100;
const sum = (amounts: number[]): number => cents(amounts.reduce((total, amount) => total + amount, 0));

export const productsTotal = (part: Part): number => sum(part.items.map(({ total }) => total));

/** An order as its owner knows it: a store its part of a purchase, a place the whole purchase. */
export class Order {
  readonly purchase: Purchase;
  readonly part: Part | undefined;

  constructor(purchase: Purchase, part?: Part) {
    this.purchase = purchase;
    this.part = part;
  }

  get id(): number {
    return (this.part ?? this.purchase).id;
  }

  get parts(): Part[] {
    return this.part ? [this.part] : this.purchase.parts;
  }

  /** The parts that make up its status and price: cancelled ones count only when there is nothing else. */
  get counted(): Part[] {
    const going = this.parts.filter((part) => !isCancelled(part));
    return going.length > 0 ? going : this.parts;
  }

  get status(): OrderStatus {
    const ranks = this.counted.map(({ status }) => rank(status));
    const least = Math.min(...ranks);
    const together = least >= rank('FINISHED') || least === Math.max(...ranks);
    return (together && orderStatuses[least]) || 'IN_PRODUCTION';
  }

  get paymentStatus(): PaymentStatus {
    const statuses = this.counted.map(({ paymentStatus }) => paymentStatus);
    return statuses.find((status) => status === 'PENDING') ?? statuses[0] ?? 'PENDING';
  }

  get discount(): number {
    return sum(this.counted.map(({ discount }) => discount));
  }

  get deliveryFee(): number | undefined {
    return this.sumOfSet('deliveryFee');
  }

  get changeFor(): number | undefined {
    return this.sumOfSet('changeFor');
  }

  get total(): number {
    return cents(sum(this.counted.map(productsTotal)) - this.discount + (this.deliveryFee ?? 0));
  }

  /** Nothing when no part has the amount, which is not the same as 0. */
  private sumOfSet(amount: 'deliveryFee' | 'changeFor'): number | undefined {
    const amounts = this.counted.flatMap((part) => part[amount] ?? []);
    return amounts.length > 0 ? sum(amounts) : undefined;
  }
}

const neverPaidOnline: OrderStatus[] = ['WAITING_PAYMENT', 'NON_PAYMENT'];

/** Whether the staff still have to collect the money for it. */
export const isOwed = ({ status, paymentStatus }: Pick<Order, 'status' | 'paymentStatus'>): boolean =>
  paymentStatus === 'PENDING' && !neverPaidOnline.includes(status);
