import { firstValueFrom, race, type Subscription, timer } from 'rxjs';
import { Condo, initCondoData } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { keptSessions, regularLogin } from '~/core/regions/keptSessions';
import { addReport } from '~/core/reports';
import { loadStore } from '~/core/state';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import '~/server/serverStrings';
import { loginSettings } from '~/server/signIn/loginSettings';
import { MeteorMonitor } from '~/server/trafficMonitor';
import { followDefaultPublication } from './defaultPublication';
import { selectLastCondo } from './lastCondo';
import { leaveDevice, startSessionServices, stopSessionServices } from './services';

const selectionTime = 2000;

/** Opens the realtime connection, and starts and stops with each login what lives as long as it. */
class VlxMeteorService {
  #isOpen = false;
  /** The login, a user in a region, for which the last building was selected. */
  #selectedFor: string | undefined;
  #selection: Subscription | undefined;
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
      (loggedIn ? this.#start(isLatest) : this.#stop()).catch((error) => {
        if (isLatest()) console.warn('The change of login was not carried through', error);
      });
      // Nobody asked to sign out, so nobody else opens the login root.
      if (isRefused) void loginSettings.loginRedirection();
    });
  }

  /** Runs at every login, at every resumption and again at every reconnection. */
  async #start(isLatest: () => boolean) {
    addReport('User logged - Initiate services and data');
    void DovraPortal.saveMeteorAccountSession(regularLogin);
    await DovraPortal.onLogged();
    await ApolloClient.resetLink();
    await followDefaultPublication();
    if (!isLatest()) return;
    this.#selectCondo();
    startSessionServices();
    addReport('User logged - Finished services and data');
  }

  /** A user who only comes back keeps the selection, "all buildings" included. */
  #selectCondo() {
    const login = `${Meteor.userId} ${DovraPortal.selectedRegion?.id}`;
    if (login === this.#selectedFor) return;
    this.#selectedFor = login;
    this.#selection?.unsubscribe();
    this.#selection = selectLastCondo();
  }

  async #stop() {
    this.#selectedFor = undefined;
    this.#selection?.unsubscribe();
    const isLeaving = !DovraPortal.updatingRegion;
    void keptSessions.remove(regularLogin);
    stopSessionServices();
    await Condo.unload();
    await ApolloClient.reset();
    if (isLeaving) await leaveDevice();
  }
}

export const VlxMeteor = new VlxMeteorService();
