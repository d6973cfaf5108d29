import {
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  firstValueFrom,
  map,
  merge,
  type Observable,
  shareReplay,
} from 'rxjs';
import { isKnownZone } from '~/platform/timeZones';
import { Meteor } from '~/server/meteor';
import type { CondoDocument, ModuleSettingsDocument } from '~/server/meteor/documents';
import type { DocumentMap } from '~/server/meteor/types';
import type { Right } from './rightNames';
import { checkUserHasRight, isModuleAvailable, watchUserHasRight } from './rights';
import { type CondoId, condoChangedObserver, getSelectedCondoId, unloadCondoData } from './selection';

const latest = new Map<CondoId, Condo>();
const streams = new Map<CondoId, Observable<Condo>>();

/** A time zone that the device doesn't know counts as none. */
const readInfo = (condo: CondoDocument | null) => {
  const info = condo?.info ?? null;
  return info?.timezone && !isKnownZone(info.timezone) ? { ...info, timezone: undefined } : info;
};

/** A building as the server last described it, or all the user's buildings at once. */
export class Condo {
  readonly id: CondoId;
  readonly condoRawData: DocumentMap<'condos'>;
  readonly condo: CondoDocument | null;
  readonly settings: ModuleSettingsDocument | null;
  readonly info: CondoDocument['info'] | null;

  private constructor(id: CondoId) {
    this.id = id;
    this.condoRawData = Meteor.rawCollection('condos');
    this.condo = (id && this.condoRawData[id]) || null;
    this.settings = (id && Meteor.rawCollection('moduleSettings')[id]) || null;
    this.info = readInfo(this.condo);
  }

  /** The selected building unless an id is given; the same object until the server changes the building. */
  static get(id: CondoId = getSelectedCondoId()) {
    const fresh = new Condo(id);
    const known = latest.get(id);
    if (known?.isSame(fresh)) return known;
    latest.set(id, fresh);
    return fresh;
  }

  /** Follows one building or, without an id, the selected one. */
  static watch(id?: string | null) {
    const known = streams.get(id);
    if (known) return known;
    const stream = defer(() =>
      merge(
        Meteor.watchRawCollection('condos'),
        Meteor.watchRawCollection('moduleSettings'),
        id === undefined ? condoChangedObserver : EMPTY,
      ),
    ).pipe(
      map(() => Condo.get(id)),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    streams.set(id, stream);
    return stream;
  }

  static async unload() {
    await unloadCondoData();
    latest.clear();
  }

  static getSelectedCondoId = getSelectedCondoId;

  /** The ids of the user's buildings, by name. */
  static listCondo() {
    const condos = Meteor.collection('condos').find({}, { sort: { name: 1 } });
    return condos.fetch().map(({ _id }) => _id);
  }

  static listCondoUserHasRight(right: Right, userId?: string) {
    return Condo.listCondo().filter((id) => checkUserHasRight(right, userId, id));
  }

  private isSame(other: Condo) {
    const isSameCondo = this.isAllBuildings ? this.condoRawData === other.condoRawData : this.condo === other.condo;
    return isSameCondo && this.settings === other.settings;
  }

  userHasRight(right: Right, userId?: string, condoId = this.id) {
    return checkUserHasRight(right, userId, condoId);
  }
  watchPermission(right: Right) {
    return watchUserHasRight(right, this.id);
  }
  checkAvailable(moduleKey: string, condoId = this.id) {
    return isModuleAvailable(moduleKey, condoId);
  }
  /** Whether any of the user's buildings has the module. */
  checkAllAvailable(moduleKey: string) {
    return Object.keys(this.condoRawData).some((id) => isModuleAvailable(moduleKey, id));
  }
  /** The building once the server has described it. */
  async waitReady() {
    return firstValueFrom(Condo.watch(this.id).pipe(filter((condo) => condo.ready)));
  }

  get user() {
    return Meteor.user;
  }
  get resident() {
    return Meteor.user.resident ?? null;
  }
  get isAllBuildings() {
    return this.id === null;
  }
  get valid() {
    return this.condo !== null;
  }
  get ready() {
    return this.isAllBuildings || Boolean(this.id && Meteor.rawCollection('condos')[this.id]);
  }

  get name() {
    return this.condo?.name ?? null;
  }
  /** The name after the building's number, when it has one. */
  get fullName() {
    const number = Number(this.info?.id ?? -1);
    return number > -1 ? `${number} - ${this.name}` : this.name;
  }
  get entityId() {
    return this.condo?.entityId ?? null;
  }
  get companyId() {
    return this.condo?.companyId ?? null;
  }
  get type() {
    return this.condo?.type ?? null;
  }
  get resourceProductCode() {
    return this.condo && Boolean(this.condo.resourceProductCode);
  }
  get photo() {
    return this.condo?.photo ?? null;
  }
  get logo() {
    return this.condo?.logo ?? null;
  }
  get options() {
    return this.condo?.settings?.options ?? null;
  }
  get condoModuleSettings() {
    return this.condo?.condoModuleSettings ?? null;
  }
  get currency() {
    return this.condo?.currency ?? null;
  }
  get displayCustomIncidentZones() {
    return this.condo?.displayCustomIncidentZones ?? null;
  }
  get floors() {
    return this.condo?.floors ?? {};
  }
  get priceNoTax() {
    return this.condo?.priceNoTax ?? null;
  }
  get workingDays() {
    return this.condo?.workingDays ?? [];
  }

  get capacity() {
    return this.condo?.capacitySettings?.capacity ?? 0;
  }
  get capacityBy() {
    return this.condo?.capacitySettings?.capacityBy ?? 'building';
  }
  /** A Unicode code point, as a text. */
  get icon() {
    return this.condo?.capacitySettings?.icon ?? 'U+1F3E2';
  }
  get overCapacityBlocked() {
    return this.condo?.capacitySettings?.overCapacityBlocked ?? false;
  }
  /** The percentage of the capacity from which users are warned. */
  get overCapacityWarning() {
    return this.condo?.capacitySettings?.overCapacityWarning ?? 0;
  }
}
