import { areWakeUpsAllowed, configureWakeUps, finishWakeUp } from '~/platform/backgroundTasks';

type FetchFunction = () => Promise<unknown>;

/** Runs what features have registered whenever the phone wakes the application in the background. */
class BackgroundFetchClass {
  readonly #fetchFunctions = new Map<string, FetchFunction>();
  #initialised = false;

  /** A later function under the same name takes the place of the former. */
  registerFetchFunction(name: string, fetchFunction: FetchFunction) {
    this.#fetchFunctions.set(name, fetchFunction);
    if (this.#initialised) return;
    this.#initialised = true;
    this.#initBackgroundFetch().catch((error) => console.warn('Background tasks are not available', error));
  }

  async #initBackgroundFetch() {
    await configureWakeUps({
      minimumInterval: 30,
      onEvent: (taskId) => this.#onEvent(taskId),
      onTimeout: (taskId) => {
        console.warn(`The background task ${taskId} took too long`);
        finishWakeUp(taskId);
      },
    });
    console.info(`Background tasks are ${(await areWakeUpsAllowed()) ? 'allowed' : 'restricted'}`);
  }

  /** A function that fails leaves the wake-up to its time-out, so that the others can go on to their end. */
  async #onEvent(taskId: string) {
    try {
      await Promise.all([...this.#fetchFunctions.values()].map((fetchFunction) => fetchFunction()));
      finishWakeUp(taskId);
    } catch (error) {
      console.warn('A background task failed', error);
    }
  }
}

export const BackgroundFetchService = new BackgroundFetchClass();
