import { BehaviorSubject, type Observable, of } from 'rxjs';
import { checkUserHasRight, getSelectedCondoId } from '~/core/buildings';
import { getKitCalls } from '~/platform/kits';
import { findMobileKeys } from '~/platform/kits/mobileKeys';
import { Meteor, MeteorError, withoutNulls } from '~/server/meteor';
import { sendChange, sendDeletion } from '~/server/sendOnce';
import { registerSessionService } from '~/server/session/services';
import { type Endpoints, type MobileKeyEndpoint, saveEndpointData } from './endpointData';
import {
  type BuildingCards,
  getRefusalCode,
  hasCards,
  isWithdrawn,
  type MobileKeyCard,
  type MobileKeyDoor,
  readBuildings,
  readPresentKey,
  sortDoors,
} from './mobileKeysRules';
import { getReaderMessage } from './readerResults';

const findKit = () => getKitCalls(findMobileKeys);

const callForList = async <Item>(method: string, ...details: unknown[]) =>
  withoutNulls(await Meteor.call<Item[] | null>(method, ...details)) ?? [];

/** The kit, the server's calls about keys, and what the phone is to the doors of each building. */
export class MobileKeysClass {
  private data: Endpoints = {};
  /** The building whose endpoint is active; empty for none. */
  private active = '';
  private readonly keysSubject = new BehaviorSubject<MobileKeyEndpoint | undefined>(undefined);
  private keysObservable: Observable<MobileKeyEndpoint | undefined> | undefined;

  // The kit

  deviceHasBluetoothTurnedOn = async () => (await findKit()).deviceHasBluetoothTurnedOn();
  deviceSupportsBluetoothLowEnergy = async () => (await findKit()).deviceSupportsBluetoothLowEnergy();
  isEndpointSetup = async () => (await findKit()).isEndpointSetup();
  setupEndpoint = async () => (await findKit()).setupEndpoint();
  registerEndPoint = async (value: unknown) => (await findKit()).registerEndPoint(value);
  getSeosKeys = async () => (await findKit()).getSeosKeys();
  enableScanning = async () => (await findKit()).enableScanning();
  stopScanning = async () => (await findKit()).stopScanning();
  terminateEndpoint = async () => (await findKit()).terminateEndpoint();

  getReaderMessage = getReaderMessage;

  // Keys and doors

  /** The user's own keys, the newest first. */
  getCards = (condoId: string) => callForList<MobileKeyCard>('AA_userGetCards', condoId);

  /** Somebody's keys in these buildings. */
  async getCardsForUser(userId: string, condoIds: string[]) {
    const cards = await callForList<BuildingCards[number]>('AA_getCards', userId, condoIds);
    return Array.isArray(cards) && hasCards(cards) ? cards : [];
  }

  /** The doors of a building, with what the holder's present key opens there. */
  async getDoors(condoId: string, cards: BuildingCards = []) {
    const doors = await callForList<MobileKeyDoor>('AA_getDoors', condoId);
    return { ...readPresentKey(cards, condoId), doors };
  }

  /** Start and end are texts of milliseconds. The answer to a refusal is its code. */
  saveKeys(
    userId: string,
    condoId: string,
    doors: MobileKeyDoor[],
    names: string[],
    start: string,
    end: string,
    overridePreviousKey: boolean,
  ) {
    const key = {
      userId,
      condoId,
      roomNumbers: sortDoors(doors, names),
      startDate: Number.parseInt(start, 10),
      endDate: Number.parseInt(end, 10),
      overridePreviousKey,
    };
    // A second key for the same doors and hours opens no more than the first one.
    return sendChange(() => Meteor.call<{ status?: boolean } | string | null | undefined>('AA_generateKey', key));
  }

  /** Rejects with what tells the refusal when the holder still has a key there. */
  cancelCard(condoId: string, userId: string) {
    const cancel = async () => {
      const answer = await Meteor.call<unknown>('AA_cancelCard', condoId, userId);
      if (!isWithdrawn(answer)) throw new MeteorError({ error: getRefusalCode(answer) });
    };
    const findKey = async () => {
      const [building] = readBuildings(await this.getCardsForUser(userId, [condoId]));
      return building?.card[0];
    };
    return sendDeletion(cancel, findKey);
  }

  // The user's devices

  getOtherDevices = (condoId: string, uniqueId: string) => Meteor.call<number>('AA_getOtherDevices', condoId, uniqueId);
  revokeEndpointsExcept = (condoId: string, uniqueId: string) =>
    Meteor.call('AA_revokeEndpointsExcept', condoId, uniqueId);
  requestEndpoint = (first: unknown, second: unknown) => Meteor.call('AA_requestEndpoint', first, second);
  generateExistingKeysForNewDevice = (first: unknown, second: unknown) =>
    Meteor.call('AA_generateExistingKeysForNewDevice', first, second);
  removeEndpoint = (condoId: string, uniqueId: string, flag = false) =>
    Meteor.call('AA_removeEndpoint', condoId, uniqueId, flag);

  // The phone's endpoints

  setId(condoId: string | null, uniqueId: string) {
    if (condoId === null) return;
    this.active = condoId;
    this.setData(condoId, { uniqueId, globalBluetooth: this.data[condoId]?.globalBluetooth ?? false });
  }

  /** Only where the phone has an endpoint. */
  setBluetooth(condoId: string, isOn: boolean) {
    const entry = this.data[condoId];
    if (entry) this.setData(condoId, { ...entry, globalBluetooth: isOn });
  }

  setCondoActive(condoId: string) {
    this.active = condoId;
    if (!condoId) return;
    this.keysSubject.next(this.data[condoId]);
    this.save();
  }

  setData(condoId: string, entry: MobileKeyEndpoint) {
    this.data = { ...this.data, [condoId]: entry };
    if (condoId === getSelectedCondoId()) this.keysSubject.next(entry);
    this.save();
  }

  reset() {
    this.data = {};
    this.active = '';
    this.keysSubject.next(undefined);
  }

  watchMobileKeysForCurrentCondo() {
    this.keysObservable ??= this.keysSubject.asObservable();
    return this.keysObservable;
  }

  /** The phone is an endpoint of one building at a time. */
  async handleCondoChange(newCondoId: string | null | undefined, previousCondoId: string) {
    if (!newCondoId) return;
    await this.stopScanning();
    const former = this.data[previousCondoId];
    const hasKeys = this.data[newCondoId] || checkUserHasRight('assaAbloy.use', undefined, newCondoId);
    if (!former || !hasKeys) return;
    await this.removeEndpoint(previousCondoId, former.uniqueId);
    this.setCondoActive('');
  }

  async handleLogoutMobileAccess() {
    this.terminateEndpoint().catch((error) => console.warn('The endpoint of the phone was not ended', error));
    try {
      await Meteor.call('AA_removeMultipleEndpoint', this.data, true);
      this.reset();
    } catch (error) {
      console.warn('The endpoints of the phone were not removed', error);
    }
  }

  /** Lets the phone open doors where its user has switched that on. */
  async activateLockUnlock() {
    const condoId = getSelectedCondoId();
    const isOn = condoId && condoId === this.active && this.data[condoId]?.globalBluetooth;
    if (Meteor.user.role && isOn) await this.enableScanning();
  }

  /** Nothing has to run beforehand. */
  start() {}
  watch(_condoId: string) {
    return of(undefined);
  }

  private save() {
    void saveEndpointData(this.active, this.data);
  }
}

export const MobileKeys = new MobileKeysClass();

registerSessionService({ unload: () => MobileKeys.reset() });
