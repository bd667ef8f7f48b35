import { unmask } from '../../../core/text/masks';
import { Order } from '../../../services/order/order';

const BRAZIL = '55';

export const countryCode = ({ customerCountryPhoneCode }: Order): string => unmask(customerCountryPhoneCode) || BRAZIL;

/** Country code and number in digits, as WhatsApp takes it. */
export const contactNumber = (order: Order): string => countryCode(order) + unmask(order.customerPhone);

/** Phones dial the country code only behind a plus sign. */
export const phoneLink = (order: Order): string => `tel:+${contactNumber(order)}`;
