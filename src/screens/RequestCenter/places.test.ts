import { canClear, changeLocation, checkIsLocationFilled, getFloorFilterLabel, getFloorLabel } from './places';

test.each([
  [0, 'Ground', '0 - Ground', '0 - Ground'],
  [3, '3', '3', '3'],
  [3, '3rd floor', '3 - 3rd floor', '3rd floor'],
  [1, 'Floor 1', '1 - Floor 1', '1 - Floor 1'],
])('level %p named %p is %p in a place and %p in the filter', (level, label, inPlace, inFilter) => {
  expect(getFloorLabel({ level, label })).toBe(inPlace);
  expect(getFloorFilterLabel({ level, label })).toBe(inFilter);
});

const place = { buildingId: 'mill', floorId: 'first', spaceId: 'kitchen' };

test.each([
  ['buildingId', 'yard', { buildingId: 'yard', floorId: null, spaceId: null }],
  ['buildingId', undefined, {}],
  ['floorId', 'second', { buildingId: 'mill', floorId: 'second', spaceId: null }],
  ['floorId', undefined, { buildingId: 'mill', floorId: null, spaceId: null }],
  ['spaceId', undefined, { buildingId: 'mill', floorId: 'first', spaceId: null }],
] as const)('%s changed to %p leaves nothing of the former place below it', (field, value, expected) => {
  expect(changeLocation(place, field, value)).toEqual(expected);
});

test.each([
  ['the only sub-building', 'buildingId', { siteCount: 1, isRequired: false, isEditionMode: false }, false],
  [
    'a demanded sub-building of a new ticket',
    'buildingId',
    { siteCount: 2, isRequired: true, isEditionMode: false },
    true,
  ],
  ['a demanded sub-building of a ticket', 'buildingId', { siteCount: 2, isRequired: true, isEditionMode: true }, false],
  ['a demanded floor', 'floorId', { siteCount: 2, isRequired: true, isEditionMode: false }, false],
  ['a space', 'spaceId', { siteCount: 1, isRequired: true, isEditionMode: true }, true],
] as const)('%s can be cleared: %s, %j, %p', (_, field, rules, expected) => {
  expect(canClear(field, rules)).toBe(expected);
});

const demanded = { active: true, required: true };
test.each([
  ['not asked for', { active: false, required: true }, { hasSites: true }, true],
  ['optional', { active: true, required: false }, { hasSites: true }, true],
  ['a sub-building alone', demanded, { hasSites: true, location: { buildingId: 'mill' } }, false],
  ['a sub-building without floors', demanded, { hasSites: true, location: { buildingId: 'mill' }, floors: [] }, true],
  ['a floor', demanded, { hasSites: true, location: place }, true],
  ['blanks', demanded, { hasSites: false, locationText: '  ' }, false],
  ['a typed place', demanded, { hasSites: false, locationText: 'By the lift' }, true],
])('a place is complete when it is %s', (_, category, given, expected) => {
  expect(checkIsLocationFilled(category, given)).toBe(expected);
});
