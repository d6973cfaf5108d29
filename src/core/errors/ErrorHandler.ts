import { Alerts } from '~/components/alerts';
import { appConfig } from '~/core/config';
import type { StoreNamespace } from '~/core/storage';
import { CodePushSub, codePushRestartApp } from '~/core/updates';
import { wait } from '~/core/values';
import { openAlert } from '~/platform/alerts';
import { copyText } from '~/platform/clipboard';
import { handleUncaughtErrors } from '~/platform/uncaughtErrors';
import { t } from '~/translations';
import { createCrashReport, readAppVersion, sendCrashReport } from './crashReport';
import { ErrorUserJourney } from './ErrorUserJourney';
import {
  clearAppStorage,
  type ErrorRecord,
  getPreviousError,
  setAppAsSafe,
  setErrorStore,
  storeError,
} from './errorStore';
import type { PvError } from './PvError';

/** A run counts as safe when it goes on for so long after its first screen; longer after each crash in a row. */
const getSafeTime = (tries: number) => 5000 * Math.min(tries + 1, 120_000);

/** Pending from the first screen on, until the run counts as safe. */
type AppState = 'no' | 'pending' | 'yes';

/** In milliseconds: how long a restart after a crash waits for an update that may mend it. */
const updatePatience = 10_000;

/** The error may be that of the running update, and no screen may ever come that looks for the next one. */
const lookForUpdate = () => Promise.race([CodePushSub.check(), wait(updatePatience)]);

type SentReport = Pick<ErrorRecord, 'crashReportId' | 'report'>;

class ErrorHandlerClass {
  #appIsSafe: AppState = 'no';
  #previousError: ErrorRecord = { tries: 0, fromError: false };
  #installation: Promise<void> | undefined;
  #safeTimer: ReturnType<typeof setTimeout> | undefined;
  #userJourney: ErrorUserJourney | undefined;
  /** What a screen's own boundary caught in this run. */
  #screenError: ErrorRecord | undefined;
  /** What rows have failed with in this run, and the server knows. */
  readonly #rowErrors = new Set<string>();
  /** An uncaught error is being dealt with; those after it are its consequences. */
  #isCrashing = false;

  /** Takes over the uncaught errors, and finds out how the run before ended. */
  install(store: StoreNamespace) {
    this.#installation ??= this.#install(store);
    return this.#installation;
  }

  async #install(store: StoreNamespace) {
    handleUncaughtErrors((error, isFatal) => this.globalErrorHandler(error, isFatal));
    setErrorStore(store);
    this.#previousError = await getPreviousError();
  }

  /** Called by every screen; the first one ends the start-up. */
  async markAppSafe() {
    if (this.#appIsSafe !== 'no') return;
    this.#appIsSafe = 'pending';
    await this.#installation;
    if (this.#isCrashing) return;
    this.#startSafeTime();
    if (this.#previousError.fromError) await this.#tellPreviousError(this.#previousError);
  }

  onUserNavigate(action: string, screen?: string) {
    this.#userJourney?.addPath(action, screen);
  }

  globalErrorHandler(error: unknown, isFatal: boolean) {
    clearTimeout(this.#safeTimer);
    void this.processError(error, isFatal);
  }

  /** Reports the error, and starts the application again. */
  async processError(error: unknown, isFatal: boolean) {
    if (this.#isCrashing) return;
    this.#isCrashing = true;
    const state = this.#appIsSafe;
    await this.#installation;
    // Not even an empty storage has helped: left to itself, the application would restart for ever.
    let isHopeless = this.#previousError.severity === 'high' && state !== 'yes';
    try {
      const sent = await this.#send(error, isFatal);
      if (isHopeless) await storeError({ ...sent, tries: 0, severity: 'high' });
      else await this.#record(sent, state);
    } catch (failure) {
      console.warn('The crash was not recorded', failure);
      isHopeless = true; // the next run would know nothing of this one
    }
    if (state !== 'yes') await lookForUpdate();
    if (isHopeless) this.#offerRestart();
    else await codePushRestartApp(true);
  }

  /** For an error that a screen's own boundary caught: the other screens go on, and the run isn't counted as crashed. */
  async reportScreenError(error: PvError) {
    const sent = await this.#send(error, false);
    const tries = this.#appIsSafe === 'yes' ? 0 : this.#previousError.tries;
    this.#screenError = { ...sent, tries, fromError: true, severity: 'low' };
    await storeError(this.#screenError);
  }

  /** For a record that couldn't be drawn: a whole list of them is one fault, and the next run has nothing to tell. */
  async reportRowError(error: PvError) {
    const { message } = error;
    if (this.#rowErrors.has(message)) return;
    this.#rowErrors.add(message);
    const { crashReportId } = await this.#send(error, false);
    if (!crashReportId) this.#rowErrors.delete(message);
  }

  async #record(sent: SentReport, state: AppState) {
    const { tries } = this.#previousError;
    if (state === 'yes') await storeError({ ...sent, tries: tries + 1, severity: 'low' });
    else if (state === 'pending' && tries === 0) await storeError({ ...sent, tries: 1, severity: 'mid' });
    else await clearAppStorage({ tries: 0, crashReportId: sent.crashReportId, severity: 'high' });
  }

  /** What the device has to remember of the report: all of it, as long as the server doesn't have it. */
  async #send(error: unknown, isFatal: boolean): Promise<SentReport> {
    const report = createCrashReport(error, isFatal, await readAppVersion(), this.#userJourney?.getJourney());
    const crashReportId = await sendCrashReport(report);
    return { crashReportId, report: crashReportId ? undefined : report };
  }

  async #tellPreviousError({ crashReportId, report }: ErrorRecord) {
    Alerts.alert(t('MOBILE_ACCESS_OOPS'), t('APP_CRASHED'));
    const id = report ? await sendCrashReport(report) : crashReportId;
    // Browsers refuse it unless the user has just pressed something.
    if (id && appConfig().isDevelopement) await copyText(id).catch(() => undefined);
  }

  #offerRestart() {
    openAlert({
      title: t('MOBILE_ACCESS_OOPS'),
      message: t('APP_CRASHED'),
      buttons: [
        { text: t('CLOSE'), onPress: () => this.#carryOn() },
        { text: t('RETRY'), onPress: () => void codePushRestartApp(true) },
      ],
    });
  }

  #carryOn() {
    this.#isCrashing = false;
    if (this.#appIsSafe === 'pending') this.#startSafeTime();
  }

  #startSafeTime() {
    const end = () => this.#endSafeTime().catch((error) => console.warn('The safe run was not recorded', error));
    this.#safeTimer = setTimeout(end, getSafeTime(this.#previousError.tries));
  }

  async #endSafeTime() {
    this.#appIsSafe = 'yes';
    this.#userJourney = ErrorUserJourney.start();
    if (this.#screenError) await storeError({ ...this.#screenError, tries: 0 });
    else await setAppAsSafe();
  }
}

export const ErrorHandler = new ErrorHandlerClass();
