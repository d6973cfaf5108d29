import type { Incident } from '../incident';
import { changePlaces, chooseZone, isDraftComplete, readDraft, startDraft } from './mainActionRules';

const floor = { _id: 'f', name: 'Floor 2', externalId: 'M-2' };
const room = { _id: 'r', name: 'Room 7', externalId: 'M-2-7' };
const info = {
  title: 'Tap',
  comment: 'It drips',
  location: 'Kitchen',
  type: 'water',
  zone: 'north',
  priority: 'normal',
};
const incidentWith = (more: Incident['info'], forGmao = false): Incident => ({
  _id: 'i',
  forGmao,
  info: { ...info, ...more },
});

test.each<[string, Incident, boolean]>([
  ['a written place', incidentWith({ place: 'common' }), true],
  ['no title', incidentWith({ title: '' }), false],
  ['no location', incidentWith({ location: undefined }), false],
  ['an office without its room', incidentWith({ place: 'office', location: 'Floor 2 - ' }), false],
  ['an office', incidentWith({ place: 'office', location: 'Floor 2 - Room 7' }), true],
])('an incident with %s can be decided: %#', (_, incident, isComplete) => {
  expect(isDraftComplete(incident, startDraft(incident), {})).toBe(isComplete);
});

describe('in a building with a maintenance system', () => {
  const incident = incidentWith({ place: 'spacenum', floor, room }, true);
  const draft = startDraft(incident);
  const offered = { floors: [floor], rooms: [room] };
  const moved = { ...draft, ...chooseZone(incident, draft, 'south') };

  test('another part has other floors and rooms, which are chosen anew', () => {
    expect(isDraftComplete(incident, draft, offered)).toBe(true);
    expect(isDraftComplete(incident, moved, offered)).toBe(false);
    expect(isDraftComplete(incident, { ...moved, floor, room }, offered)).toBe(true);
  });

  test('what can’t be chosen isn’t asked for', () => {
    expect(isDraftComplete(incident, moved, {})).toBe(true);
    expect(isDraftComplete(incident, { ...moved, floor }, { floors: [floor] })).toBe(true);
  });

  test('a location that only names the floor goes with it', () => {
    const elsewhere = startDraft(incidentWith({ place: 'other', floor, location: 'Floor 2' }, true));
    const upstairs = { ...elsewhere, ...changePlaces(elsewhere, { floor: { name: 'Floor 3' } }) };
    expect([upstairs.location, changePlaces(draft, { floor }).location]).toEqual(['Floor 3', 'Kitchen']);
  });

  test('the same part keeps the choice, and so does the way back to it', () => {
    const upstairs = { ...draft, floor: { name: 'Floor 3' } };
    expect({ ...upstairs, ...chooseZone(incident, upstairs, 'north') }).toEqual(upstairs);
    expect({ ...moved, ...chooseZone(incident, moved, 'north') }).toEqual(draft);
  });
});

test.each([
  [
    { floor, room },
    { floor, room, location: 'Floor 2 - Room 7', locationID: 'M-2-7' },
  ],
  [{ floor }, { floor, location: 'Kitchen', locationID: 'M-2' }],
  [{ room }, { room, location: 'Room 7', locationID: 'M-2-7' }],
  [{}, { location: 'Kitchen' }],
])('%j is sent as %j', (places, sent) => {
  const written = { title: 'Tap', comment: 'It drips', type: 'water', zone: 'north', priority: 'normal' };
  expect(readDraft({ ...startDraft(incidentWith({})), ...places })).toEqual({ ...written, ...sent });
});
