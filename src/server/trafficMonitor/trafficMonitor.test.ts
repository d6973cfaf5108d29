/*
 * Tests the monitor from the socket message to the published values, with a Subject in place of
 * the socket, fake timers for the one-second tick and a mocked switch in the configuration. The
 * tests share one MeteorMonitor that is started once, so their order matters: the last one expects
 * the refused call that the one before it left behind.
 */
import { Subject } from 'rxjs';
import { Meteor } from '../meteor';
import { MeteorMonitor } from '.';

/**
 * Read anew at each appConfig call, so a test can flip it midway; the mock prefix lets the hoisted
 * jest.mock factory refer to it.
 */
let mockIsSwitchedOn = true;
jest.mock('~/core/config', () => ({ appConfig: () => ({ showPerformanceChart: mockIsSwitchedOn }) }));

const messages = new Subject<never>();
const send = (message: object) => messages.next(message as never);
const size = (message: object) => JSON.stringify(message).length;

beforeAll(() => {
  jest.useFakeTimers();
  jest.spyOn(Meteor, 'listenToEvent').mockReturnValue(messages);
  MeteorMonitor.start();
});
afterAll(() => jest.useRealTimers());

test('meters the messages of each second by collection or kind', () => {
  const added = { msg: 'added', collection: 'users', id: 'a' };
  const result = { msg: 'result', id: '1' };
  for (const message of [added, result, added, { msg: 'ping' }, { msg: 'pong' }]) send(message);
  // Two ticks: the first closes the filled second and the next adds an empty one, so the bucket
  // ends up last but one.
  jest.advanceTimersByTime(2000);

  const bucket = { total: 2 * size(added) + size(result), values: { users: 2 * size(added), result: size(result) } };
  expect(MeteorMonitor.PerformanceData).toEqual([bucket]);
  expect(MeteorMonitor.performances).toHaveLength(10);
  expect(MeteorMonitor.performances.slice(-3)).toEqual([{ total: 0, values: {} }, bucket, { total: 0, values: {} }]);
});

test('keeps the calls that were refused for lack of a right', () => {
  const refused = { call: 'removeUser', datas: { session: true, permission: false } };
  const granted = { call: 'me', datas: { permission: true } };
  for (const message of [refused, granted, {}, undefined]) send({ msg: 'directStream', message });
  // The fake clock stands still here, so the time of arrival can be compared exactly.
  expect(MeteorMonitor.refusedCalls).toEqual([{ ...refused, added: Date.now() }]);
});

test('is emptied only where it is switched on', () => {
  mockIsSwitchedOn = false;
  MeteorMonitor.resetData();
  expect(MeteorMonitor.refusedCalls).toHaveLength(1);
  mockIsSwitchedOn = true;
  MeteorMonitor.resetData();
  expect([MeteorMonitor.refusedCalls, MeteorMonitor.PerformanceData]).toEqual([[], []]);
});
