import eye from '../../../node_modules/ionicons/dist/svg/eye-outline.svg';
import eyeOff from '../../../node_modules/ionicons/dist/svg/eye-off-outline.svg';
import lock from '../../../node_modules/ionicons/dist/svg/lock-closed-outline.svg';
import whatsapp from '../../../node_modules/ionicons/dist/svg/logo-whatsapp.svg';
import person from '../../../node_modules/ionicons/dist/svg/person-outline.svg';

const toAddress = (picture: string): string => `data:image/svg+xml;utf8,${picture}`;

/**
 * The icons of the sign-in page, for `addIcons`. 'ionicons/icons' is one module for the whole console: what the main
 * script took from there would bring the icons of all pages along. The names are their own: the same picture comes
 * from there written differently, and one name must not stand for two.
 */
export const startIcons = {
  startEye: toAddress(eye),
  startEyeOff: toAddress(eyeOff),
  startLock: toAddress(lock),
  startWhatsapp: toAddress(whatsapp),
  startPerson: toAddress(person),
};
