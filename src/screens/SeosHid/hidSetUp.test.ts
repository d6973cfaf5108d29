/*
 * Tests the set-up of the phone as a badge with a fake kit, fake server calls and fake timers. The
 * `phone` object is the kit's memory: the mocked calls read it, setupEndpoint gives it an id, and
 * the mocked order puts a card into it. A test arranges how these answer, calls startHid or
 * refreshHid, moves the clock on and looks at hidSetUp. That state belongs to the module and
 * outlives a test, so the session services are stopped and started before each one.
 */
import { CombinedGraphQLErrors } from '@apollo/client';
import type { HidSeosKey } from '~/platform/kits/hid';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { startSessionServices, stopSessionServices } from '~/server/session/services';
import { cancelHidInvitationCode, getHidCardNumber, getHidInvitationCode } from './hidService';
import { hidSetUp, refreshHid, startHid } from './hidSetUp';

const card: HidSeosKey = { name: 'Card', label: 'No. 1', cardNumber: 1 };
const formerCard: HidSeosKey = { name: 'Somebody else’s', label: 'No. 0', cardNumber: 0 };

/** A kit that has an id at once after its set-up, and its cards once the building has ordered them. */
const phone = { id: '0', isSilent: false, keys: [] as HidSeosKey[] };
const mockCalls = {
  initilization: jest.fn(async () => undefined),
  startSdk: jest.fn(async () => undefined),
  setupEndpoint: jest.fn(async (code: string) => {
    // The id names its code, so an order shows which invitation it came from: 'code 1' leads to
    // 'id of code 1'. A silent kit keeps its former id and cards.
    if (!phone.isSilent) Object.assign(phone, { id: `id of ${code}`, keys: [] });
  }),
  isEndpointSetup: jest.fn(async () => phone.id !== '0'),
  cacheSeosId: jest.fn(async () => phone.id),
  getKeysFromSeos: jest.fn(async () => phone.keys),
  refreshKeyView: jest.fn(async () => phone.keys),
};
// Jest lifts these mocks above the imports. That works because mockCalls is only read when findHid
// is called, and its name starts with 'mock', as Jest demands of variables used in a factory.
jest.mock('~/platform/kits/hid', () => ({ findHid: async () => ({ calls: mockCalls }) }));
jest.mock('~/server/kitOwners', () => ({ isKitOfAnother: jest.fn(), takeKit: jest.fn() }));
jest.mock('./hidService');

const order = jest.mocked(getHidCardNumber);
const minute = 60_000;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Stopping runs the unload of the set-up, which aborts a run left by the test before and puts
  // hidSetUp back to 'starting' without cards.
  stopSessionServices();
  startSessionServices();
  Object.assign(phone, { id: '0', isSilent: false, keys: [] });
  jest.mocked(isKitOfAnother).mockResolvedValue(false);
  let codes = 0;
  jest.mocked(getHidInvitationCode).mockImplementation(async () => `code ${++codes}`);
  order.mockImplementation(async () => {
    phone.keys = [card];
    return {} as never;
  });
  jest.spyOn(console, 'warn').mockReturnValue();
});
afterAll(() => jest.useRealTimers());

test('a phone becomes a badge by one invitation, whoever looks on meanwhile', async () => {
  startHid('lyon');
  // Each pause lasts 3000 ms: the id is read at 3000, the card ordered at 6000 and found at 9000.
  // At 4000 the run is between id and order, so the start for 'bristol' joins it.
  await jest.advanceTimersByTimeAsync(4000);
  startHid('bristol');
  await jest.advanceTimersByTimeAsync(6000);
  expect(hidSetUp.value).toEqual({ step: 'ready', keys: [card] });
  expect(getHidInvitationCode).toHaveBeenCalledTimes(1);
  expect(order.mock.calls).toEqual([['lyon', 'id of code 1']]);
  expect(takeKit).toHaveBeenCalledWith('hid');

  // The kit now holds a card, which a new run finds before its first pause, so no time has to
  // pass.
  startHid('lyon');
  await jest.advanceTimersByTimeAsync(0);
  expect(hidSetUp.value.step).toBe('ready');
  expect(getHidInvitationCode).toHaveBeenCalledTimes(1);
});

test('a refused card is told at once and its invitation cancelled; the next attempt takes a new one', async () => {
  order.mockRejectedValueOnce(new CombinedGraphQLErrors({ errors: [{ message: 'FORBIDDEN' }] }));
  startHid('lyon');
  await jest.advanceTimersByTimeAsync(6000);
  expect(hidSetUp.value.step).toBe('failed');
  expect(cancelHidInvitationCode).toHaveBeenCalledWith('lyon', 'code 1');
  // Without cards this starts the set-up over. The step was 'failed', so a new code is fetched
  // although the kit already has an id.
  await refreshHid('lyon');
  await jest.advanceTimersByTimeAsync(9000);
  expect(hidSetUp.value).toEqual({ step: 'ready', keys: [card] });
  expect(order).toHaveBeenLastCalledWith('lyon', 'id of code 2');
});

test.each([
  ['once more when that fails', 1, 2, [card]],
  ['and when it stays valid all the same, no card is awaited', 2, 2, []],
])('the invitation of a refused card is cancelled, %s', async (_, failures, sent, keys) => {
  // The card arrives 5000 ms after the refusal, so the keys at the end tell whether the set-up
  // still waited for it.
  order.mockImplementationOnce(async () => {
    setTimeout(() => Object.assign(phone, { keys: [card] }), 5000);
    throw new CombinedGraphQLErrors({ errors: [{ message: 'FORBIDDEN' }] });
  });
  const cancel = jest.mocked(cancelHidInvitationCode);
  // With one failure the second cancellation succeeds and the wait goes on; with two the set-up
  // stops there.
  for (let count = 0; count < failures; count++) cancel.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  startHid('lyon');
  await jest.advanceTimersByTimeAsync(minute);
  expect(cancel.mock.calls).toEqual(Array(sent).fill(['lyon', 'code 1']));
  expect(hidSetUp.value.keys).toEqual(keys);
});

test('a card whose order was answered by nobody is awaited, also when its invitation can’t be cancelled', async () => {
  order.mockImplementationOnce(async () => {
    setTimeout(() => Object.assign(phone, { keys: [card] }), 5000);
    throw new TypeError('Failed to fetch');
  });
  jest.mocked(cancelHidInvitationCode).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  startHid('lyon');
  // The order is lost at 6000 and the card arrives at 11,000. The read at 9000 finds nothing, the
  // one at 12,000 finds it.
  await jest.advanceTimersByTimeAsync(9000);
  expect(hidSetUp.value.step).toBe('activating');
  await jest.advanceTimersByTimeAsync(6000);
  expect(hidSetUp.value).toEqual({ step: 'ready', keys: [card] });
  expect(cancelHidInvitationCode).toHaveBeenCalledTimes(1);
});

test('a kit that never says who it is ends as a failure, and no card is asked for', async () => {
  phone.isSilent = true;
  startHid('lyon');
  // The id is read 11 times, 3000 ms apart, the last time at 33,000: just before that the set-up
  // still runs, just after it has failed.
  await jest.advanceTimersByTimeAsync(32_000);
  expect(hidSetUp.value.step).toBe('activating');
  await jest.advanceTimersByTimeAsync(2000);
  expect(hidSetUp.value.step).toBe('failed');
  expect(order).not.toHaveBeenCalled();
  expect(cancelHidInvitationCode).not.toHaveBeenCalled();
});

test('the former user’s cards never show, even if the kit keeps them', async () => {
  jest.mocked(isKitOfAnother).mockResolvedValue(true);
  // The silent kit goes on giving the id 'former', which the set-up takes for no answer.
  Object.assign(phone, { id: 'former', isSilent: true, keys: [formerCard] });
  startHid('lyon');
  await jest.advanceTimersByTimeAsync(minute);
  expect(hidSetUp.value).toEqual({ step: 'failed', keys: [] });
  expect(order).not.toHaveBeenCalled();

  phone.isSilent = false;
  await refreshHid('lyon');
  await jest.advanceTimersByTimeAsync(9000);
  expect(hidSetUp.value.keys).toEqual([card]);
});

test('cards that the kit gives after the logout show to nobody', async () => {
  phone.keys = [card];
  startHid('lyon');
  await jest.advanceTimersByTimeAsync(0);
  // Not awaited yet, so that the logout falls between the question and its answer. The unload
  // replaces the state, and refreshHid drops cards whose starting state is gone.
  const refreshing = refreshHid('lyon');
  stopSessionServices();
  await refreshing;
  expect(hidSetUp.value.keys).toEqual([]);
});

test('a logout ends the set-up', async () => {
  startHid('lyon');
  // This is within the first pause; the run notices the abort when that ends.
  await jest.advanceTimersByTimeAsync(2000);
  stopSessionServices();
  await jest.advanceTimersByTimeAsync(minute);
  expect(order).not.toHaveBeenCalled();
  expect(hidSetUp.value).toEqual({ step: 'starting', keys: [] });
});
