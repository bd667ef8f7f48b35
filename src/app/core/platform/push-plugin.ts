import 'onesignal-cordova-plugin';

// the plugin puts its one object there, whether the shell or this bundle brings it
export const OneSignal = window.plugins?.OneSignal;
