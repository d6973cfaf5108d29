import { BuildInfo } from '~/core/config';
import { watchAppState } from '~/platform/appState';
import { watchNetwork } from '~/platform/network';
import { Meteor } from '~/server/meteor';

/** What happened, and when: an ISO text. */
export type JourneyEntry = Record<string, string>;

/** Only the builds for trials keep the journey. */
const recordedBuilds = ['Ventaro', 'Preprod'];

/** What the user and the phone did before a crash. */
export class ErrorUserJourney {
  readonly #entries: JourneyEntry[] = [];

  private constructor() {
    watchAppState((state) => this.#add(`state=${state}`));
    watchNetwork((isConnected) => this.#add(`connection=${JSON.stringify({ isConnected })}`));
    Meteor.watchStatus().subscribe(({ status, connected }) => this.#add(`meteor=${status}-connected=${connected}`));
  }

  /** Begins to record, in a build that does. */
  static start() {
    return recordedBuilds.includes(BuildInfo.NAME) ? new ErrorUserJourney() : undefined;
  }

  addPath(action: string, screen = '') {
    this.#add(`nav=${action}-${screen}`);
  }

  getJourney() {
    return this.#entries;
  }

  #add(event: string) {
    this.#entries.push({ [event]: new Date().toISOString() });
  }
}
