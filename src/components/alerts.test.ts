/*
 * Plays the phone's dialogs with a spy in place of `Alert.alert`, so that nothing opens and the
 * calls stay on record. `titles` reads what was opened so far, and `press` answers the newest
 * dialog by running the handlers passed to it. The flag for an open alert is module state and
 * outlives a test, so a test that opens a blocking dialog has to close it before it ends.
 */
import { Alert } from 'react-native';
import { Alerts } from './alerts';

const open = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * A notice without a title is listed by its message: `Alerts.alert('', 'Sent')` counts as 'Sent'.
 */
const titles = () => open.mock.calls.map(([title, message]) => title || message);

/** Presses a button of the newest dialog; without a text, leaves the dialog. */
const press = (text?: string) => {
  const [, , buttons, options] = open.mock.lastCall ?? [];
  if (text) buttons?.find((button) => button.text === text)?.onPress?.();
  else options?.onDismiss?.();
};

beforeEach(() => {
  jest.useFakeTimers();
  open.mockClear();
});

test('one alert at a time: what is asked for meanwhile is dropped', () => {
  Alerts.standard('First', 'a');
  Alerts.confirm('Second', 'b');
  press('OK');
  Alerts.standard('Third', 'c');
  press('OK');
  expect(titles()).toEqual(['First', 'Third']);
});

test('an answer may open the next alert', () => {
  Alerts.confirm('Delete?', 'a', () => Alerts.success(200, 'Deleted', 'b', () => {}));
  // The flag is lowered before the action runs; the other way round, 'Deleted' would be dropped as
  // a second alert.
  press('OK');
  expect(titles()).toEqual(['Delete?']);
  jest.advanceTimersByTime(200);
  expect(titles()).toEqual(['Delete?', 'Deleted']);
  press('OK');
});

test('an alert that was left or dropped runs neither action, says so and blocks nothing', () => {
  const install = jest.fn();
  const ask = (title: string, onNoChoice: () => void) =>
    Alerts.custom(title, 'a', 'Later', () => {}, 'Install', install, true, onNoChoice);
  const [left, dropped] = [jest.fn(), jest.fn()];
  ask('Update', left);
  ask('Another update', dropped);
  // The dropped one reports at once, the open one not before it is left.
  expect([left, dropped].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  press();
  Alerts.standard('Next', 'b');
  press('OK');
  expect(left).toHaveBeenCalledTimes(1);
  expect(install).not.toHaveBeenCalled();
  expect(titles()).toEqual(['Update', 'Next']);
});

test('a notice needs no title, and a delayed one comes late', () => {
  Alerts.alert('', 'Sent');
  Alerts.alert(300, 'Failed', 'Try again');
  // The empty message makes this notice incomplete, so no timer is set and 'Failed' appears once.
  Alerts.alert(300, 'Failed', '');
  expect(titles()).toEqual(['Sent']);
  jest.advanceTimersByTime(300);
  expect(titles()).toEqual(['Sent', 'Failed']);
});

test('the button that loses something is marked, wherever it stands', () => {
  const listMarked = () => open.mock.lastCall?.[2]?.map(({ text, style }) => [text, style === 'destructive']);
  const [lose, keep] = [jest.fn(), jest.fn()];
  Alerts.confirmLoss('Discard?', 'a', 'Discard', lose, 'Keep writing', keep);
  expect(listMarked()).toEqual([
    ['Keep writing', false],
    ['Discard', true],
  ]);
  press('Keep writing');
  Alerts.confirmLeaving('Unpaid', 'a', 'Leave', lose, 'Pay');
  expect(listMarked()).toEqual([
    ['Leave', true],
    ['Pay', false],
  ]);
  press('Pay');
  expect([lose.mock.calls.length, keep.mock.calls.length]).toEqual([0, 1]);
});
