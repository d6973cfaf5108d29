import { type IncidentFormData, newFormData } from './incidentFormData';
import { formDataBasedOnIncidentKeyType, isFormCompleted, showValidateButton } from './incidentFormHelpers';
import { getIncidentKeyType, IncidentRendererKeyType } from './incidentKeyType';
import {
  checkPlaceAvailable,
  chooseDetail,
  chooseFloor,
  chooseMaintainedPlace,
  chooseMaintainedZone,
  choosePlace,
} from './placeChoices';

const { OTHER, INCIDENT_DEFAULT_OCCUPANT, INCIDENT_DEFAULT_MANAGER, INCIDENT_CUSTOM } = IncidentRendererKeyType;

const own = { floor: { _id: 'f', name: 'Floor 3' }, room: { _id: 'r', name: 'Room 12' } };
const maintained = { floor: { _id: 'gf', name: 'Third', externalId: 'F3' }, room: { _id: 'gr', name: 'R12' } };

test.each([
  ['a request', 'question', { displayCustomIncidentZones: true, isManager: false, integrationId: 'm' }, OTHER],
  ['in a building without such zones', 'incident', { isManager: false, integrationId: 'm' }, INCIDENT_DEFAULT_OCCUPANT],
  ['a manager’s', 'incident', { displayCustomIncidentZones: true, isManager: true }, INCIDENT_DEFAULT_MANAGER],
  [
    'maintained',
    'incident',
    { displayCustomIncidentZones: true, isManager: true, integrationId: 'm' },
    INCIDENT_CUSTOM,
  ],
])('the kind of form: %s', (_, defaultType, circumstances, kind) => {
  expect(getIncidentKeyType({ defaultType }, { displayCustomIncidentZones: false, ...circumstances })).toBe(kind);
});

test.each([
  ['that is known', 'office', own, {}, false],
  ['without a room', 'office', { floor: own.floor }, {}, true],
  ['that an outside system named', 'home', { ...own, room: { ...own.room, externalId: 'R' } }, {}, true],
  ['in a maintained building, for others', 'room', { ...own, gmao: maintained }, {}, true],
  ['that maintenance knows', 'room', { ...own, gmao: maintained }, { integrationId: 'm' }, false],
  ['that maintenance doesn’t know', 'room', own, { integrationId: 'm' }, true],
  ['of somebody of whom nothing is known', 'office', undefined, {}, false],
  ['of a manager', 'office', {}, { isManager: true }, false],
  ['that everybody shares', 'common', {}, {}, false],
])('a place %s can be chosen or not', (_, defaultPlace, declarer, circumstances, isClosed) => {
  expect(checkPlaceAvailable({ defaultPlace }, declarer, { isManager: false, ...circumstances })).toBe(isClosed);
});

const fill = (...changes: Partial<IncidentFormData>[]): IncidentFormData =>
  Object.assign(
    newFormData({ id: 'home', type: null, settings: null }),
    { typeId: 't', detailId: 'd', priorityId: 'p', title: 'Lamp', message: 'Dark', isPhoneValid: true },
    ...changes,
  );
const shared = { ...choosePlace('common', own), areaId: 'hall', location: 'Stairs', showFooter: true };
const inWing = (placeId: string) => ({ ...chooseMaintainedPlace(placeId, own), ...chooseMaintainedZone('wing', 'W') });

test.each<[string, IncidentRendererKeyType, Partial<IncidentFormData>, boolean]>([
  ['an own place', INCIDENT_DEFAULT_OCCUPANT, choosePlace('office', own), true],
  ['an own place without a room', INCIDENT_DEFAULT_OCCUPANT, choosePlace('office', { floor: own.floor }), false],
  ['an unknown own place', INCIDENT_DEFAULT_OCCUPANT, choosePlace('office'), false],
  ['an unknown own place, described', INCIDENT_DEFAULT_OCCUPANT, { ...choosePlace('office'), location: 'B12' }, true],
  ['a shared place', INCIDENT_DEFAULT_OCCUPANT, shared, true],
  ['a shared place without its zone', INCIDENT_DEFAULT_OCCUPANT, { ...shared, areaId: undefined }, false],
  ['blanks for a title', INCIDENT_DEFAULT_OCCUPANT, { ...shared, title: '  ' }, false],
  ['a wrong number', INCIDENT_DEFAULT_OCCUPANT, { ...shared, isPhoneValid: false }, false],
  [
    'no number where none is asked',
    INCIDENT_DEFAULT_OCCUPANT,
    { ...shared, isPhoneValid: false, isPhoneOptional: true },
    true,
  ],
  ['a request without its detail', OTHER, {}, false],
  ['a request', OTHER, { declarationDetailId: 'works', title: undefined }, true],
  ['a floor where a room is asked', INCIDENT_CUSTOM, { ...inWing('spacenum'), floor: maintained.floor }, false],
  ['a room', INCIDENT_CUSTOM, { ...inWing('spacenum'), ...maintained }, true],
  ['a floor', INCIDENT_CUSTOM, { ...inWing('other'), floor: maintained.floor }, true],
  ['an unknown own place of a maintained building', INCIDENT_CUSTOM, chooseMaintainedPlace('office'), false],
  ['a place without lists', INCIDENT_CUSTOM, inWing('garden'), false],
  ['a place without lists, described', INCIDENT_CUSTOM, { ...inWing('garden'), location: 'Pond' }, true],
])('%s: the form can be sent or not', (_, kind, change, isComplete) => {
  expect(isFormCompleted(fill(change), kind, { isManager: false, hasRecipients: false })).toBe(isComplete);
});

test('a manager’s incident needs somebody to tell', () => {
  const form = fill({ areaId: 'hall', location: 'Stairs' });
  const check = (hasRecipients: boolean) =>
    isFormCompleted(form, INCIDENT_DEFAULT_MANAGER, { isManager: true, hasRecipients });
  expect([check(false), check(true)]).toEqual([false, true]);
});

test('another detail keeps what was written, and asks for the place again', () => {
  const form = fill(choosePlace('office', own));
  const changed = { ...form, ...chooseDetail(form, { _id: 'water' }, true) };
  expect(changed).toMatchObject({ detailId: 'water', title: 'Lamp', priorityId: 'p', showFooter: true });
  expect([changed.placeId, changed.areaId, changed.floor, changed.location]).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
  expect({ ...form, ...chooseDetail(form, { _id: 'water', integrationId: 'm' }, false) }.showFooter).toBe(false);
  const typed = fill(shared);
  expect(chooseDetail(typed, { _id: 'water' }, true).location).toBe('Stairs');
});

test('the button comes once the maintained place is known, and goes with its floor', () => {
  const form = fill(inWing('spacenum'), maintained);
  expect(showValidateButton(form, INCIDENT_CUSTOM)).toBe(true);
  expect(showValidateButton({ ...form, ...chooseFloor({ _id: 'other' }) }, INCIDENT_CUSTOM)).toBe(false);
});

const profile = { tel: '20 7946 0958', telCode: '44' };

test.each<[string, IncidentRendererKeyType, Partial<IncidentFormData>, object]>([
  [
    'an own place',
    INCIDENT_DEFAULT_OCCUPANT,
    { ...choosePlace('office', own), telCode: '+33', phone: '1 23' },
    {
      areaId: 'private',
      place: 'office',
      location: 'Floor 3 - Room 12',
      room: { name: 'Room 12' },
      phone: '+33 1 23',
      interventionConsent: true,
    },
  ],
  [
    'an unknown own place, described',
    INCIDENT_DEFAULT_OCCUPANT,
    { ...choosePlace('office'), location: 'B12' },
    { areaId: 'private', location: 'B12', place: 'other' },
  ],
  [
    'an own place whose room has no name',
    INCIDENT_CUSTOM,
    chooseMaintainedPlace('office', { room: { _id: 'r' }, gmao: { floor: maintained.floor } }),
    { location: 'Third - ', place: 'other' },
  ],
  ['repaired outside', INCIDENT_DEFAULT_OCCUPANT, { integrationId: 'm' }, { interventionConsent: null, phone: '' }],
  [
    'a manager’s',
    INCIDENT_DEFAULT_MANAGER,
    { integrationId: 'm', assignedTo: ['her'] },
    { interventionConsent: true, assignees: ['her'] },
  ],
  [
    'a maintained room',
    INCIDENT_CUSTOM,
    { ...inWing('spacenum'), floor: { ...maintained.floor, updatedAt: 1 } as object, room: maintained.room },
    {
      forGmao: true,
      location: 'Third - R12',
      floor: maintained.floor,
      phone: '44 20 7946 0958',
      interventionConsent: false,
    },
  ],
  [
    'an own place that maintenance knows by other names',
    INCIDENT_CUSTOM,
    chooseMaintainedPlace('office', { ...own, building: { _id: 'wing' }, gmao: maintained }),
    { areaId: 'wing', location: 'Floor 3 - Room 12', ...maintained },
  ],
  [
    'a request',
    OTHER,
    { declarationDetailId: 'works' },
    { isIncident: false, forGmao: false, declarationDetailId: 'works' },
  ],
])('what the form gives: %s', (_, kind, change, result) => {
  const given = formDataBasedOnIncidentKeyType(fill(change), kind, { profile });
  expect({ ...given }).toEqual(expect.objectContaining(result));
});
