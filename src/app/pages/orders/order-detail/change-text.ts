import { formatMoney } from '../../../core/text/plain';
import { Order } from '../../../services/order/order';

/** For whoever takes a cash order to the customer and collects the money; nothing for all others. */
export function changeText({ paymentMethod, changeFor, pickupOption, total }: Order): string | undefined {
  const isTaken = pickupOption === 'DELIVERY' || pickupOption === 'DRIVE_IN';
  if (paymentMethod?.code !== 'LOCAL_MONEY' || typeof changeFor !== 'number' || !isTaken) {
    return undefined;
  }
  const change = Math.max(changeFor - (total ?? 0), 0);
  return changeFor
    ? `Levar ${formatMoney(change)} de troco para o cliente (irá pagar ${formatMoney(changeFor)})`
    : 'Não precisa de troco';
}
