import { Received, toMember } from '../../core/model/record-enum';
import { MaskType, maskWith, unmask } from '../../core/text/masks';
import { StoreTable } from '../store/store-table';
import { DeliveryAddress } from './delivery-address';
import { OrderRejection } from './order-rejection';
import { OrderStatus } from './order-status';
import { PaymentMethod, PaymentStatus } from './payment-method';

/** How an order is handed over. Texts: "ORDERS." and the code. */
export type PickupOption = 'TO_GO' | 'FOR_HERE' | 'DELIVERY' | 'DRIVE_IN';

/** PRE_SALE: bought ahead without a fixed time; the customer starts it on the scheduled day. */
export type OrderReservationType = 'NORMAL' | 'RESERVE' | 'PRE_SALE';

export interface OrderReservation {
  id: number;
  type?: OrderReservationType;
  /** "YYYY-MM-DD", a local day. */
  reservationDate?: string;
  /** "HH:mm" */
  reservationTime?: string;
  /** When a pre-sale order was started. */
  startedAt?: string | number;
}

export interface OrderComplement {
  name?: string;
  complementOptions?: { name?: string; quantity?: number }[];
}

const toStatus = (status: OrderStatus): OrderStatus => toMember(status, OrderStatus) ?? OrderStatus.UNDEFINED;

/** One line of an order. */
export class OrderItem {
  id?: number;
  status: OrderStatus = OrderStatus.UNDEFINED;
  productId?: number;
  productName?: string;
  quantity?: number;
  total?: number;
  /** The customer's. */
  note?: string;
  productRate?: number;
  complements?: OrderComplement[];

  constructor(received?: Received<OrderItem>) {
    Object.assign(this, received);
    this.status = toStatus(this.status);
  }
}

/**
 * What a customer bought in one go. Its parts, one for each store, are orders too: they hold the items, their
 * own status and store; customer, payment, hand-over and total are those of the whole.
 */
export class Order {
  id?: number;
  orderNumber?: number;
  /** Date and time, as text or in milliseconds. */
  orderDate?: string | number;
  orderEndDate?: string | number;
  status?: OrderStatus;
  /** It came from a scheduled order. */
  fromReservation?: boolean;
  orderReservation?: OrderReservation;
  isPreSale?: boolean;

  userId?: number;
  customerName?: string;
  /** Masked when Brazilian. */
  customerPhone?: string;
  /** Digits. */
  customerCountryPhoneCode?: string;
  /** CPF or CNPJ. */
  userDocument?: string;

  paymentMethod?: PaymentMethod;
  paymentStatus?: PaymentStatus;
  cardBrand?: string;
  total?: number;
  discount?: number;
  couponCode?: string;
  deliveryFee?: number;
  /** The cash that the customer will hand over. */
  changeFor?: number;

  pickupOption?: PickupOption;
  deliveryAddress?: DeliveryAddress;
  table?: StoreTable;
  rejectReason?: OrderRejection;
  /** On a place's order. */
  place?: { id?: number; phone?: string };
  subOrders?: Order[];

  // On a part
  store?: { id?: number; tradeName?: string; establishmentPhone?: string };
  orderItems?: OrderItem[];
  productsTotal?: number;
  /** Set when the order was bought together with orders of other stores. */
  ordersGroup?: unknown;
  /** How many stores' orders were bought together. */
  ordersGroupCounter?: number;
  /** Minutes from the scheduled time to the end of the delivery window. */
  delayToDelivery?: number;

  constructor(received?: Received<Order>) {
    Object.assign(this, received);
    this.status = this.status && toStatus(this.status);
    this.paymentMethod = toMember(this.paymentMethod, PaymentMethod);
    this.rejectReason = this.rejectReason && new OrderRejection(this.rejectReason);
    this.orderItems = this.orderItems?.map((item) => new OrderItem(item));
    this.deliveryAddress = this.deliveryAddress && new DeliveryAddress(this.deliveryAddress);
    this.subOrders = this.subOrders?.map((part) => new Order(part));
    if (this.subOrders?.length && !this.place) {
      this.orderNumber = this.subOrders[0].orderNumber;
    }
    if (this.customerPhone) {
      this.customerCountryPhoneCode = unmask(this.customerCountryPhoneCode);
      if (['', '55'].includes(this.customerCountryPhoneCode)) {
        this.customerPhone = maskWith({ type: MaskType.CELLPHONE }, this.customerPhone);
      }
    }
    if (this.orderReservation?.type === 'PRE_SALE') {
      this.isPreSale = true;
    }
  }

  canMoveStatus(): boolean {
    const open: (string | undefined)[] = [
      OrderStatus.IN_QUEUE.code,
      OrderStatus.IN_PRODUCTION.code,
      OrderStatus.PARTIAL_DELIVERED.code,
    ];
    return open.includes(this.status?.code);
  }

  /** Whether it was bought together with orders of other stores; every change of its status tells so. */
  isGroup(): boolean {
    return !!this.subOrders?.[0]?.ordersGroup;
  }

  /** Whether a store has yet to accept its part. */
  hasQueuedPart(): boolean {
    return !!this.subOrders?.some(({ status }) => status === OrderStatus.IN_QUEUE);
  }

  isCancelled(): boolean {
    return this.status?.code === 'CANCELED_BY_ESTABLISHMENT' || this.status?.code === 'CANCELED_BY_CUSTOMER';
  }
}

/** The orders of an answer, which may be empty. */
export const toOrders = (received: unknown): Order[] =>
  Array.isArray(received) ? received.map((order: object) => new Order(order)) : [];
