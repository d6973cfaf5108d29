import { KitBridge } from '~/platform/kits';
import { type AndroidStidCalls, findAndroidStid, type StidEvent } from '~/platform/kits/stid';
import { noteStidUse } from './stidUse';

/** The kit of Android, which answers by events. */
class StidBridge extends KitBridge<AndroidStidCalls, StidEvent> {
  start() {
    return this.call((calls) => calls.initSTiDBridge());
  }

  /** The kit tells its cards. */
  refreshList() {
    return this.call((calls) => calls.refreshList());
  }

  forceListRefresh() {
    return this.call((calls) => calls.forceListRefresh());
  }

  startScan() {
    noteStidUse();
    return this.call((calls) => calls.startScan());
  }

  stopScan() {
    return this.call((calls) => calls.stopScan());
  }

  downloadVcard(uuid: string, serverName: string) {
    return this.call((calls) => calls.downloadVcard(uuid, serverName));
  }

  /** Lets go of all cards, where the kit can. */
  revokeVCards() {
    return this.call((calls) => calls.revokeVCards?.());
  }

  onPressRemote(first: unknown, second: unknown) {
    return this.call((calls) => calls.buttonRemotePress(first, second));
  }
}

export const STiDKeys = new StidBridge(findAndroidStid);
