import { getBoolPrefs, getCustomPrefs, setPrefs } from '../../core/platform/preferences';

const VOLUME = 'orderAudioVolume';
const REPEAT = 'repeatOrderAudio';

/** How the bell for new orders rings on this device, whoever signs in. */
export class OrderLocalConfig {
  /** 0 to 100 */
  orderAudioVolume = 100;
  /** While new orders wait. */
  repeatOrderAudio = true;

  static get(): OrderLocalConfig {
    const config = new OrderLocalConfig();
    const volume = Number.parseFloat(getCustomPrefs(VOLUME) ?? '');
    if (!Number.isNaN(volume)) {
      config.orderAudioVolume = volume;
    }
    config.repeatOrderAudio = getBoolPrefs(REPEAT, '', true);
    return config;
  }

  save(): void {
    setPrefs(VOLUME, this.orderAudioVolume);
    setPrefs(REPEAT, this.repeatOrderAudio);
  }
}
