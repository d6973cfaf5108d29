import { setCompanyColors, setCondoStore } from '~/core/buildings';
import { appConfig, buildSettings } from '~/core/config';
import { ErrorHandler } from '~/core/errors';
import { setRatingStore } from '~/core/rating';
import { addReport, initReports } from '~/core/reports';
import { loadStore, registerDeviceId } from '~/core/state';
import { Store, SyncStorage } from '~/core/storage';
import { InAppUpdates } from '~/core/updates';
import { isReturnedSignInPage } from '~/platform/authSession/returned';
import { randomUUID } from '~/platform/crypto';
import { isServerTrusted } from '~/platform/http';
import { allowSimulations } from '~/platform/kits/simulations';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { fetchDomainConfig } from './domainConfig';
import { restoreThrottle } from './throttle';

const storeCheckDelay = 1000;

/** Runs a step that the start can do without. */
const attempt = async (step: () => unknown) => {
  try {
    await step();
  } catch (error) {
    console.warn('A step of the start-up failed', error);
  }
};

const readColors = async () => {
  const { defaultColorPalette } = await fetchDomainConfig();
  addReport('App - End get domain config');
  setCompanyColors(defaultColorPalette);
};

/** Brings the application from a loaded program to its first root screen. */
export class App {
  constructor() {
    void ErrorHandler.install(Store.getStore('errors'));
    this.startApp().catch((error) => ErrorHandler.globalErrorHandler(error, true));
  }

  async startApp() {
    initReports();
    if (buildSettings().build === 'local') allowSimulations();
    addReport('App - startApp ()');
    if (isReturnedSignInPage()) return;
    // Somebody in between must not see a login: the application stays on its launch screen.
    if (!(await isServerTrusted(appConfig().api_server))) return;
    addReport('App - End security check');
    await attempt(() => SyncStorage.init());
    addReport('App - End syncStorage init');
    setCondoStore(Store.getStore('condo'));
    const colors = attempt(readColors);
    await attempt(() => Dovralink.init());
    addReport('App - End Dovralink init');
    await colors;
    void attempt(() => ApolloClient.resetLink());
    const store = loadStore();
    addReport('App - End load store');
    Meteor.setLogLevel(appConfig().meteorLogLevel);
    setRatingStore(Store.getStore('rating'));
    addReport('App - End store injection');
    if (appConfig().isDevelopement) await attempt(restoreThrottle);
    if (!store.getState().deviceId.deviceId) store.dispatch(registerDeviceId(`RN-${randomUUID()}`));
    addReport('App - End config/PN load');
    await Dovralink.tryAutoLogin();
    setTimeout(() => InAppUpdates.checkStoreUpdate(), storeCheckDelay);
  }
}
