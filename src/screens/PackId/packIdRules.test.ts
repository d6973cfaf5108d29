import { type PackIdEvent, PackIdEventStatus } from '~/platform/kits/packId';
import { applyEvent, getSignal, maskValue, type ZoneSignals } from './packIdRules';

const { SIGNAL_LEVEL_CHANGED, BUTTON_IN_RANGE, CONTACTLESS_TRANSACTION_DONE } = PackIdEventStatus;
const hear = (events: PackIdEvent[], isBase64 = false) =>
  events.reduce<ZoneSignals>((signals, event) => applyEvent(signals, event, isBase64), {});

test('a badge has the signal of its zone, however its kit writes that', () => {
  const data = { rssiLevel: 4, contactlessId: 'C1' };
  const onAndroid = hear([{ status: SIGNAL_LEVEL_CHANGED, data: { ...data, zoneId: '0afb' } }]);
  const onIos = hear([{ status: SIGNAL_LEVEL_CHANGED, data: { ...data, zoneId: 'Cvs=' } }], true);
  const signal = { signalLevel: 4, buttonInRange: true, contactlessId: 'C1' };
  expect(getSignal(onAndroid, '0AFB')).toEqual({ ...signal, sdkZoneId: '0afb' });
  expect(getSignal(onIos, '0AFB')).toEqual({ ...signal, sdkZoneId: 'Cvs=' });
  for (const other of ['0AFC', '', null]) expect(getSignal(onIos, other).signalLevel).toBe(0);
});

test('a reader that goes away takes the button along, and the kit’s handle stays known', () => {
  const zoneId = '01';
  const near = [
    { status: BUTTON_IN_RANGE, data: { zoneId } },
    { status: CONTACTLESS_TRANSACTION_DONE },
    { status: SIGNAL_LEVEL_CHANGED, data: { zoneId, rssiLevel: 2, contactlessId: 'C1' } },
  ];
  expect(getSignal(hear(near.slice(0, 2)), zoneId)).toEqual({ signalLevel: 0, buttonInRange: true });
  const gone = hear([...near, { status: SIGNAL_LEVEL_CHANGED, data: { zoneId } }]);
  expect(getSignal(gone, zoneId)).toEqual({
    signalLevel: 0,
    buttonInRange: false,
    contactlessId: 'C1',
    sdkZoneId: zoneId,
  });
});

test.each([
  ['AB12CD34EF', 'AB12**34EF'],
  ['AB12CD34', 'AB12CD34'],
  ['4711 0815-220012345', '4711 0815-2200*2345'],
])('%s shows as %s', (value, masked) => expect(maskValue(value)).toBe(masked));
