import { addIcons } from 'ionicons';
import {
  book,
  bulb,
  calendar,
  card,
  cash,
  colorWand,
  documentText,
  hammer,
  helpCircle,
  home,
  man,
  notifications,
  people,
  personAdd,
  receipt,
  restaurant,
  trendingUp,
} from 'ionicons/icons';

/** The icons of the menu's entries, for whatever shows those: the menu itself may load later than the first page. */
export function addMenuIcons(): void {
  addIcons({ book, bulb, calendar, card, cash, colorWand, documentText, hammer, helpCircle });
  addIcons({ home, man, notifications, people, personAdd, receipt, restaurant, trendingUp });
}
