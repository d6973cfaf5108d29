import { firstValueFrom, race, timer } from 'rxjs';
import { Condo, initCondoData } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { dropLogin } from '~/core/regions/keptSessions';
import { addReport } from '~/core/reports';
import { loadStore } from '~/core/state';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import '~/server/serverStrings';
import { MeteorMonitor } from '~/server/trafficMonitor';
import { endDefaultPublication, followDefaultPublication } from './defaultPublication';
import { Session } from './Session';
import { leaveDevice, startSessionServices, stopSessionServices } from './services';
import { enterOnceAccepted, tellLackOfBuilding } from './waitingRoot';

const selectionTime = 2000;

/** Opens the realtime connection, and starts and stops with each login what lives as long as it. */
class VlxMeteorService {
  #isOpen = false;
  #hasLogin = false;
  /** Counts the changes of login: a slow start must not go on after the next one. */
  #change = 0;

  /** Opens the connection, unless it is open. */
  async _onLogin() {
    if (this.#isOpen) return;
    await this.connectMeteor();
    this.#isOpen = true;
    this.watchLogin();
  }

  async connectMeteor() {
    ApolloClient.init();
    await Meteor.connect(`${appConfig().websocket_domain}/websocket`, {}, loadStore());
    await firstValueFrom(race(initCondoData(), timer(selectionTime)));
    MeteorMonitor.start();
  }

  watchLogin() {
    Meteor.watchLoginStatusChange().subscribe(({ loggedIn, isRefused }) => {
      const change = ++this.#change;
      const isLatest = () => change === this.#change;
      // Only a new login waits for a building, or for a manager's yes.
      if (loggedIn && !this.#hasLogin) {
        tellLackOfBuilding();
        enterOnceAccepted();
      }
      this.#hasLogin = loggedIn;
      (loggedIn ? this.#start(isLatest) : this.#stop()).catch((error) => {
        if (isLatest()) console.warn('The change of login was not carried through', error);
      });
      if (isRefused) void Session.endRefused();
    });
  }

  /** Runs at every login, at every resumption and again at every reconnection. */
  async #start(isLatest: () => boolean) {
    addReport('User logged - Initiate services and data');
    void DovraPortal.keepLogin();
    await ApolloClient.resetLink(); // first of all: it breaks off what the first screen asks
    await DovraPortal.onLogged();
    if (!isLatest()) return;
    await followDefaultPublication();
    if (!isLatest()) return;
    startSessionServices();
    addReport('User logged - Finished services and data');
  }

  async #stop() {
    endDefaultPublication();
    // A device that keeps nothing has nobody else's login either.
    const isOver = DovraPortal.updatingRegion ? false : dropLogin().catch(() => true);
    stopSessionServices();
    await Condo.unload();
    await ApolloClient.reset();
    if (await isOver) await leaveDevice();
  }
}

export const VlxMeteor = new VlxMeteorService();
