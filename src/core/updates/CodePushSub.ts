import { Alerts } from '~/components/alerts';
import { appConfig } from '~/core/config';
import { deviceStorage } from '~/platform/storage';
import { downloadUpdate, findUpdate, getRunningLabel } from '~/platform/updates';
import { t } from '~/translations';
import { getDeploymentKey } from './environments';
import { codePushRestartApp } from './restart';
import { updateFlags, updateStatus } from './state';
import { environmentKey, versionKey } from './stored';

const pendingKey = 'CP-UPDATE-PENDING';

const checkInterval = 300_000;

/** Updates of the application's code, which come over the air and run from the next start on. */
class CodePushSubClass {
  #lastCheck = 0;
  #search = Promise.resolve();
  #download: 'none' | 'running' | 'failed' | 'done' = 'none';
  /** The user wants the update now, and not with the next start. */
  #isConfirmed = false;
  #isAlertShown = false;

  watch() {
    return updateFlags.asObservable();
  }

  watchUpdateStatus() {
    return updateStatus.asObservable();
  }

  /**
   * Every screen asks for it when it opens; only now and then the update service is really asked. Completes once what
   * was found last is downloaded.
   */
  check() {
    const isFound = this.#download === 'running' || this.#download === 'done';
    if (!isFound && Date.now() - this.#lastCheck >= checkInterval) {
      this.#lastCheck = Date.now();
      this.#search = this.#look();
    }
    return this.#search;
  }

  /** Moves a developer's phone to the updates of another environment. */
  async setEnvironement(environment: string) {
    if (!environment) {
      await deviceStorage.removeItem(environmentKey);
      return;
    }
    const key = getDeploymentKey(environment);
    if (!appConfig().multiEnv || !key) return;
    await deviceStorage.setItem(environmentKey, environment);
    updateStatus.next('Checking for update');
    try {
      if (!(await findUpdate(key))) return updateStatus.next(null);
      await this.#downloadWithProgress(`${environment} - `);
      updateStatus.next('Installing update');
      await codePushRestartApp();
    } catch (error) {
      console.warn(`The updates of ${environment} were not installed`, error);
      updateStatus.next(null);
    }
  }

  /** Asks the user once in a run; completes when the user has agreed. */
  installAlert() {
    return new Promise<true>((resolve) => {
      if (this.#isAlertShown) return;
      this.#isAlertShown = true;
      const confirm = () => {
        resolve(true);
        this.#isConfirmed = true;
        if (this.#download === 'done') void codePushRestartApp();
        if (this.#download === 'failed') void this.#install(true);
      };
      Alerts.standard(t('CP_INSTALL_TITLE'), t('CP_INSTALL_MESSAGE'), confirm, t('CP_INSTALL'));
    });
  }

  async #look() {
    try {
      const update = await findUpdate(await this.#getChosenDeployment());
      if (update) await this.#install(update.isMandatory);
      else await this.#noteNewest();
    } catch (error) {
      console.warn('The update service was not asked', error);
    }
  }

  async #install(isMandatory: boolean) {
    this.#download = 'running';
    if (isMandatory) updateFlags.next({ update: true, mandatory: true });
    void deviceStorage.setItem(pendingKey, (await deviceStorage.getItem(versionKey)) ?? '?');
    try {
      await this.#downloadWithProgress();
    } catch (error) {
      console.warn('The update was not downloaded', error);
      this.#download = 'failed';
      updateStatus.next(null);
      if (this.#isConfirmed) this.#offerRetry();
      return;
    }
    this.#download = 'done';
    if (this.#isConfirmed) return codePushRestartApp();
    updateStatus.next(null);
    if (!isMandatory) updateFlags.next({ update: true, mandatory: false });
  }

  #downloadWithProgress(prefix = '') {
    return downloadUpdate((fraction) => updateStatus.next(`${prefix}${Math.ceil(fraction * 100)}%`));
  }

  #offerRetry() {
    const giveUp = () => {
      this.#isConfirmed = false;
    };
    const retry = () => void this.#install(true);
    Alerts.custom(t('ERROR_OCCURED'), t('CP_DOWNLOAD_FAILED'), t('CANCEL'), giveUp, t('RETRY'), retry);
  }

  async #noteNewest() {
    updateFlags.next({ update: false, mandatory: false });
    void deviceStorage.removeItem(pendingKey);
    const label = getRunningLabel();
    if (label) await deviceStorage.setItem(versionKey, label);
    else await deviceStorage.removeItem(versionKey); // the update that it named was withdrawn
  }

  async #getChosenDeployment() {
    if (!appConfig().multiEnv) return undefined;
    return getDeploymentKey((await deviceStorage.getItem(environmentKey)) ?? '');
  }
}

export const CodePushSub = new CodePushSubClass();
