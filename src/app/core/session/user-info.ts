import { Establishment } from './establishment';
import { Place } from './place';

export interface UserInfo {
  userId: number;
  email: string;
  userCompleteName: string;
  cpf?: string;
  ddiPhone?: string;
  phone?: string;
  establishments: Establishment[];
  places: Place[];
}

/** What this device remembers between runs; an absent flag counts as false. */
export interface LocalConfig {
  lastEstablishmentId?: number;
  lastPlaceId?: number;
  /** The version whose release notes were seen last. */
  lastLocalVersion?: string;
  hideHomeNewsVersion?: boolean;
  remoteVersion?: RemoteVersionInfo;
  showSmsWalletNews?: boolean;
  alreadyRunTourApp?: boolean;
  alreadySeePrintHint?: boolean;
}

/** The latest version in an app store. */
export interface RemoteVersionInfo {
  currentVersion?: string;
  /** The app can't be used before the update. */
  isMandatory?: boolean;
}
