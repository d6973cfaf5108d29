import { emitAppEvent, watchAppEvent } from './index';

test('whoever watches gets every payload of that event, equal ones too, until the end of the watch', () => {
  const seen: unknown[] = [];
  const payload = { reservationId: 'desk' };
  emitAppEvent('resa_updated', payload);
  const watching = watchAppEvent('resa_updated').subscribe((booking) => seen.push(booking));
  emitAppEvent('resa_updated', payload);
  emitAppEvent('resa_updated', payload);
  emitAppEvent('another' as 'resa_updated', payload);
  watching.unsubscribe();
  emitAppEvent('resa_updated', payload);
  expect(seen).toEqual([payload, payload]);
});
