import cancel from './cancel.svg';
import checkmark from './checkmark.svg';
import chef from './chef.svg';
import delivery from './delivery.svg';
import dish from './dish.svg';
import driveIn from './drive-in.svg';
import forHere from './for-here.svg';
import orderCounter from './order-counter.svg';
import queue from './queue.svg';
import star from './star.svg';
import table from './table.svg';
import toGo from './to-go.svg';
import waiter from './waiter.svg';

const toAddress = (picture: string): string => `data:image/svg+xml;utf8,${picture}`;

/**
 * Icons drawn for the console. They come with the script: an icon's file that could not be fetched once, the toolkit
 * leaves out until the console is loaded anew.
 * @example <ion-icon [src]="customIcons['custom-dish']" aria-hidden="true" />
 */
export const customIcons = {
  'custom-cancel': toAddress(cancel),
  'custom-checkmark': toAddress(checkmark),
  'custom-chef': toAddress(chef),
  'custom-delivery': toAddress(delivery),
  'custom-dish': toAddress(dish),
  'custom-drive_in': toAddress(driveIn),
  'custom-for_here': toAddress(forHere),
  'custom-order-counter': toAddress(orderCounter),
  'custom-queue': toAddress(queue),
  'custom-star': toAddress(star),
  'custom-table': toAddress(table),
  'custom-to_go': toAddress(toGo),
  'custom-waiter': toAddress(waiter),
};
