import { listenToKit } from '~/platform/kits';
import { type AndroidStidCalls, findAndroidStid, type StidEvent } from '~/platform/kits/stid';
import { noteStidUse } from './stidUse';

/** The kit of Android, which answers by events. Where the phone has none, nothing happens. */
class StidBridge {
  #stopListening = () => {};

  /** Hears all that the kit tells from now on, also what the next call brings about. */
  watch(listener: (event: StidEvent) => void) {
    this.removeListener();
    this.#stopListening = listenToKit(findAndroidStid, listener);
  }

  removeListener() {
    this.#stopListening();
  }

  start() {
    return this.#call((calls) => calls.initSTiDBridge());
  }

  /** The kit tells its cards. */
  refreshList() {
    return this.#call((calls) => calls.refreshList());
  }

  forceListRefresh() {
    return this.#call((calls) => calls.forceListRefresh());
  }

  startScan() {
    noteStidUse();
    return this.#call((calls) => calls.startScan());
  }

  stopScan() {
    return this.#call((calls) => calls.stopScan());
  }

  downloadVcard(uuid: string, serverName: string) {
    return this.#call((calls) => calls.downloadVcard(uuid, serverName));
  }

  /** Lets go of all cards, where the kit can. */
  revokeVCards() {
    return this.#call((calls) => calls.revokeVCards?.());
  }

  onPressRemote(first: unknown, second: unknown) {
    return this.#call((calls) => calls.buttonRemotePress(first, second));
  }

  async #call(run: (calls: AndroidStidCalls) => unknown) {
    const kit = await findAndroidStid();
    if (kit) await run(kit.calls);
  }
}

export const STiDKeys = new StidBridge();
