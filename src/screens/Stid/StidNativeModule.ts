import { useEffect, useEffectEvent } from 'react';
import { BackgroundFetchService } from '~/core/backgroundTasks';
import { listenToKit } from '~/platform/kits';
import { findIosStid, type StidEvent } from '~/platform/kits/stid';
import { isKitOfAnother } from '~/server/kitOwners';
import { IS_IOS } from '~/theme';
import { noteStidUse, writeStidUse } from './stidUse';

const startTime = 3000;

/** The kit of iOS, which answers its calls. Where the phone has none, nothing happens. */
class StidNativeModuleImpl {
  async initSTiDBridge() {
    (await findIosStid())?.calls.initSTiDBridge();
  }

  async startScan() {
    return (await findIosStid())?.calls.startScan();
  }

  async getvCards() {
    return (await (await findIosStid())?.calls.vCards()) ?? [];
  }

  async downloadVcard(uuid: string, serverName: string) {
    return (await findIosStid())?.calls.downloadVcard(uuid, serverName);
  }

  /** Takes every card from the phone. */
  async revokeVCards() {
    return (await findIosStid())?.calls.revokeVCards();
  }

  setStidUsed() {
    noteStidUse();
  }

  /** Has the kit look for readers again whenever the system wakes the application. */
  createBackgroundFetch() {
    if (!IS_IOS) return;
    BackgroundFetchService.registerFetchFunction('stidStart', async () => {
      if (!(await isKitOfAnother('stid'))) await this.startScan();
    });
  }

  /** At the launch of a phone that has served as a badge: it is one again, without its screen. */
  async autoStart() {
    if (await isKitOfAnother('stid')) return;
    await writeStidUse(false);
    await this.initSTiDBridge();
    setTimeout(() => {
      this.createBackgroundFetch();
      this.setStidUsed();
    }, startTime);
  }
}

export const StidNativeModule = new StidNativeModuleImpl();

/** Hears what the kit tells while the component is there. */
export const useStidEvents = (onEvent: (event: StidEvent) => void) => {
  const hear = useEffectEvent(onEvent);
  useEffect(() => listenToKit(findIosStid, (event) => hear(event)), []);
};
