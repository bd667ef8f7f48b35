import type { CapacitorConfig } from '@capacitor/cli';

/** The native shell. `npx cap add android` and `npx cap add ios` make its projects. */
const config: CapacitorConfig = {
  appId: 'com.tavimor.parceiros',
  appName: 'Tavimor Parceiros',
  webDir: 'dist/console/browser',
  plugins: {
    // the app hides it once it has started
    SplashScreen: { launchAutoHide: false, backgroundColor: '#EF6C00' },
  },
};

export default config;
