/*
 * Drives the bridge against a fake kit: requests go in through `ask`, the fake notes those that
 * reach it, and `tell` plays the kit's events back. Timers are faked, so that a silent kit can be
 * tested without waiting.
 */
import type { Kit } from '~/platform/kits';
import type { LenelCalls, LenelEvent } from '~/platform/kits/lenel';
import { CustomsBridge } from './CustomsBridge';

jest.useFakeTimers();

/** A kit that notes what it is asked, and only says what the test has it say. */
const openKit = () => {
  const asked: string[] = [];
  const listeners = new Set<(event: LenelEvent) => void>();
  // Whatever property is read gives a function that notes its name and value, such as
  // 'unlock_start A1'; `trim` drops the space left where there is no value. `checkCallbackQueue`
  // is left out because the bridge calls it after events, not as a request.
  const calls = new Proxy({} as LenelCalls, {
    get: (_, name: string) => (value?: string) =>
      void (name !== 'checkCallbackQueue' && asked.push([name, value].join(' ').trim())),
  });
  const kit: Kit<LenelCalls, LenelEvent> = {
    calls,
    listen(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const tell = (code: string, data?: LenelEvent['data']) => {
    for (const listener of listeners) listener({ code, data });
  };
  return { kit, asked, listeners, tell, goOn: () => tell('SUCCESS_CONTINUE_ASK') };
};

test('one request at a time: the next goes once the kit has answered and goes on', () => {
  const { kit, asked, tell, goOn } = openKit();
  const bridge = new CustomsBridge();
  bridge.open(kit);
  void bridge.ask('core_start');
  void bridge.ask('scan_check');
  void bridge.ask('unlock_start', 'A1');
  expect(asked).toEqual(['core_start']);
  tell('SUCCESS_TRIGGER_CALLBACK', { isMotionActive: true });
  // This doesn't answer core_start, which therefore stays at the head of the queue; when the kit
  // goes on, the same request is sent again.
  tell('SUCCESS_SCAN_CHECK');
  goOn();
  expect(asked).toEqual(['core_start', 'core_start']);
  // An error is an answer too: it takes core_start off the queue, but scan_check waits until the
  // kit goes on.
  tell('ERROR_CORE_START', { needsAuthentication: true });
  expect(asked).toHaveLength(2);
  goOn();
  tell('SUCCESS_SCAN_CHECK');
  goOn();
  expect(asked.slice(2)).toEqual(['scan_check', 'unlock_start A1']);
  expect(bridge.getObservable('core').value).toEqual({ needsAuthentication: true });
  expect(bridge.getObservable('trigger').value).toEqual({ isMotionActive: true });
});

test('a report completes what is known, but not by the result of another door', () => {
  const { kit, tell } = openKit();
  const bridge = new CustomsBridge();
  bridge.open(kit);
  const unlock = bridge.getObservable('unlock');
  const [entrance, garage] = [{ serial_number: 'A1' }, { serial_number: 'A2' }];
  tell('SUCCESS_UNLOCK_START', { deviceToUnlock: entrance, isUnlocking: true });
  // No door is named here, so the report is merged into what is known of A1. The next one names A2
  // and replaces the record, which drops A1's success.
  tell('SUCCESS_UNLOCK_CALLBACK', { isUnlocking: false, isUnlockSuccessful: true });
  expect(unlock.value).toEqual({ deviceToUnlock: entrance, isUnlocking: false, isUnlockSuccessful: true });
  tell('SUCCESS_UNLOCK_START', { deviceToUnlock: garage, isUnlocking: true });
  expect(unlock.value).toEqual({ deviceToUnlock: garage, isUnlocking: true });
});

test('what is asked while the screens close still goes out, then nobody listens any more', () => {
  const { kit, asked, listeners, tell, goOn } = openKit();
  const bridge = new CustomsBridge();
  bridge.open(kit);
  void bridge.ask('scan_start');
  void bridge.ask('scan_stop');
  void bridge.ask('core_stop');
  // Closing marks core_stop as the last call. The listener goes only once that is answered, the
  // kit goes on and the queue is empty.
  bridge.close();
  for (const code of ['SUCCESS_SCAN_START', 'SUCCESS_SCAN_STOP', 'SUCCESS_CORE_STOP']) {
    expect(listeners.size).toBe(1);
    tell(code);
    goOn();
  }
  expect(asked).toEqual(['scan_start', 'scan_stop', 'core_stop']);
  expect(listeners.size).toBe(0);
});

test('a kit that has fallen silent is stopped all the same, and works when the screens open again', () => {
  const { kit, asked, listeners, tell, goOn } = openKit();
  const bridge = new CustomsBridge();
  bridge.open(kit);
  void bridge.ask('core_start');
  // While the screens are open the timer runs out without effect; it acts only after `close`.
  jest.advanceTimersByTime(60_000);
  void bridge.ask('core_stop');
  bridge.close();
  bridge.open(kit);
  void bridge.ask('core_start');
  expect(asked).toEqual(['core_start']);
  // Two waits of 5000 ms: the first gives up the silent core_start and sends core_stop, the second
  // gives up core_stop and sends the new core_start.
  jest.advanceTimersByTime(10_000);
  expect(asked).toEqual(['core_start', 'core_stop', 'core_start']);
  tell('SUCCESS_CORE_START');
  goOn();
  bridge.close();
  expect(listeners.size).toBe(0);
});
