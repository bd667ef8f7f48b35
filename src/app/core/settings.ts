import { version } from '../../../package.json';
import { BUILD_SETTINGS as build } from '../../settings.generated';
import { textStore } from './platform/preferences';

/** What differs between deployments; fixed when the app is built. */
export const Environment = {
  /** "PROD", or any other word for a test build. */
  mode: build.MODE,
  /** Scheme and host of the platform; empty when it serves this page itself. */
  api: build.API_HOST,
  /** Host name of the real platform, which no test may talk to. */
  productionHost: build.PRODUCTION_API_HOST,
  proxy: '/proxy/webservice/prod',
  consumerWebApp: build.CONSUMER_WEB_APP,
  /** Comes before the word of a short link. */
  shortLinkDomain: build.SHORT_LINK_DOMAIN,
  googleKey: build.GOOGLE_MAPS_KEY,
  mapsScript: build.MAPS_SCRIPT_URL,
  mapsWeb: build.MAPS_WEB_URL,
  recaptchaKey: build.RECAPTCHA_KEY,
  recaptchaScript: build.RECAPTCHA_SCRIPT_URL,
  push: { nativeAppId: build.PUSH_NATIVE_APP_ID, webAppId: build.PUSH_WEB_APP_ID, script: build.PUSH_SCRIPT_URL },
  /** A partner place whose description its stores do not show. */
  festivalMerzano: { uuid: build.PARTNER_PLACE_UUID },
  gaId: build.ANALYTICS_ID,
  analyticsScript: build.ANALYTICS_SCRIPT_URL,
  registerFinishedConversionTag: build.ADS_ACCOUNT_ID,
  demoUserEmail: build.DEMO_USER_EMAIL,
  /** Part of the e-mails of our own support staff; empty: nobody's. */
  supportEmailPrefix: build.SUPPORT_EMAIL_PREFIX,
  hiddenNearbyStoreId: build.HIDDEN_NEARBY_STORE_ID,
  clientCredentials: build.CLIENT_CREDENTIALS,
  tokenPassphrase: build.TOKEN_PASSPHRASE,
  paymentGateway: { account: build.PAYMENT_GATEWAY_ACCOUNT, script: build.PAYMENT_GATEWAY_SCRIPT_URL },
  /** Ends in "/". */
  postalCodeService: build.POSTAL_CODE_URL,
  messagingWeb: build.MESSAGING_WEB_URL,
  /** Where stores' own domains have to lead. */
  hostingAddress: build.HOSTING_IP,
  appStores: {
    appStoreId: build.APP_STORE_ID,
    playStorePackage: build.PLAY_STORE_PACKAGE,
    appStoreUrl: build.APP_STORE_URL,
    playStoreUrl: build.PLAY_STORE_URL,
  },
};

export const isProduction = (): boolean => Environment.mode === 'PROD';

/** Where the REST endpoints begin; read once, so a new "apiUrl" counts from the next start. */
export function resolveApiBase(
  place: Pick<Location, 'hostname' | 'port' | 'protocol'>,
  environment: Pick<typeof Environment, 'mode' | 'api' | 'proxy'>,
  storedApiUrl: string | null | undefined,
): string {
  const onDevelopmentServer = place.hostname === 'localhost' && place.port === '81' && place.protocol === 'http:';
  if (onDevelopmentServer) {
    return `${environment.proxy}/api/`;
  }
  if (environment.mode === 'PROD') {
    return `${environment.api}/api/`;
  }
  return `${storedApiUrl || environment.api}/api/`;
}

export const API_BASE = resolveApiBase(location, Environment, textStore.get('apiUrl'));

/** The app's own constants. Endpoints: `WEBSERVICE` in `endpoints.ts`. */
export const AppSettings = {
  API_KEY: build.API_KEY,
  APP_VERSION: version,
  SHOW_RELEASE_NOTES: true,
  WEBSITE: {
    SITE: build.SITE_URL,
    PLANS: build.PLANS_URL,
    TERMS: build.TERMS_URL,
    PRIVACY: build.PRIVACY_URL,
    BLOG: build.BLOG_URL,
    APP_WEB: build.APP_WEB_URL,
    MESSAGING_BUSINESS: build.MESSAGING_BUSINESS_URL,
    BUSINESS_PROFILE: build.BUSINESS_PROFILE_URL,
    TABLE_SERVICE: build.TABLE_SERVICE_URL,
  },
  GA_TAG_CONVERSION_VALUE: build.ADS_CONVERSION_TARGET,
  WHATSAPP_NUMBER: build.SUPPORT_WHATSAPP,
  SUPPORT_EMAIL: build.SUPPORT_EMAIL,
  VIDEOS: {
    VIDEO_SETUP_STORE: build.VIDEO_SETUP_STORE_URL,
    VIDEO_SETUP_MENU: build.VIDEO_SETUP_MENU_URL,
    VIDEO_SHARING_MENU: build.VIDEO_SHARING_MENU_URL,
  },
  NORMA_BANCO_CENTRAL_URL: build.CENTRAL_BANK_RULES_URL,
  FEES: { PIX: 0.99, CREDIT_CARD_FEE: 3.67, CREDIT_CARD_FIXED_FEE: 0.99 },
  ERRORS: {
    /** A failure that the app raises itself, with a ready text. */
    TREATED: 11,
    OFFLINE: 12,
  },
};
