import { type CodeData, findCodeTarget, getCodeScreen, getResoureceCodeIdFromUrl, listCodeUses } from './qrRules';

test.each([
  ['R12345', 'R12345'],
  ['R123456', null],
  ['SM12345', 'SM12345'],
  ['SM123456', null],
  ['https://a.test/qr/R1_b?from=sign', 'R1_b'],
  ['https://a.test/qr/', null],
  ['https://a.test/menu', null],
  ['', null],
])('%j holds the code %j', (text, code) => {
  expect(getResoureceCodeIdFromUrl(text)).toBe(code);
});

const nothing: CodeData = {
  reservationId: null,
  resourceId: null,
  buildingId: null,
  floorId: null,
  spaceId: null,
  schneiderSpaceId: null,
  schneiderSpaceLabel: null,
  condoId: 'c',
};

test.each([
  [{ resourceId: 'r' }, 'resa', ['resa']],
  [{ spaceId: 's' }, 'rc', ['rc']],
  [{ schneiderSpaceId: 'b' }, 'schneider', ['schneider']],
  [{ reservationId: 'k', resourceId: 'r', spaceId: 's' }, 'checkIn', ['rc', 'resa']],
  [{ reservationId: 'k', spaceId: 's' }, undefined, ['rc']],
  [{ resourceId: 'r', spaceId: 's' }, undefined, ['rc', 'resa']],
  [{ resourceId: 'r', spaceId: 's', schneiderSpaceId: 'b' }, undefined, ['rc', 'resa', 'schneider']],
  [{}, undefined, []],
])('a code for %j leads to %j, of %j', (data, target, uses) => {
  expect(findCodeTarget({ ...nothing, ...data })).toBe(target);
  expect(listCodeUses({ ...nothing, ...data })).toEqual(uses);
});

test('the comfort of a space opens with its name', () => {
  expect(getCodeScreen('schneider', { ...nothing, schneiderSpaceId: 'b', schneiderSpaceLabel: 'Barge' })).toEqual({
    tab: 'schneiderApi.index',
    screen: 'schneiderApi.nav',
    screenProps: { info: { _id: 'b', label: 'Barge', hasTargetedDevice: true } },
  });
});
