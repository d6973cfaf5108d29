import { act, renderHook } from '@testing-library/react-native';
import { loadStore } from '~/core/state';
import { takeKit } from '~/server/kitOwners';
import {
  type AccessCredential,
  readDisplayName,
  StidAuthentificationState,
  StidEventStatus,
  StidEventStatusNew,
} from '../AccessControl';
import { getDownloadableCards } from './stidService';
import { useAndroidStid } from './useAndroidStid';
import { useStid } from './useStid';

const mockHeard = new Set<(event: object) => void>();
const mockCalls = {
  initSTiDBridge: jest.fn(),
  startScan: jest.fn(async () => undefined),
  vCards: jest.fn(async (): Promise<AccessCredential[]> => []),
  downloadVcard: jest.fn(async (_uuid: string, _server: string): Promise<{ errorMessage?: string }> => ({})),
  revokeVCards: jest.fn(async () => undefined),
};
const mockAndroidCalls = {
  initSTiDBridge: jest.fn(),
  refreshList: jest.fn(),
  startScan: jest.fn(),
  downloadVcard: jest.fn(),
};
const mockListen = (listener: (event: object) => void) => {
  mockHeard.add(listener);
  return () => mockHeard.delete(listener);
};
jest.mock('~/platform/kits/stid', () => ({
  ...jest.requireActual('~/platform/kits/stidEvents'),
  findIosStid: async () => ({ calls: mockCalls, listen: mockListen }),
  findAndroidStid: async () => ({ calls: mockAndroidCalls, listen: mockListen }),
}));
jest.mock('./stidService', () => ({ getDownloadableCards: jest.fn() }));
jest.mock('~/server/kitOwners', () => ({ isKitOfAnother: jest.fn(async () => false), takeKit: jest.fn() }));

const listed = jest.mocked(getDownloadableCards);
const tell = { error: jest.fn(), notice: jest.fn() };
const { INIT_END, AUTH_DETECTED, AUTH_COMPLETE } = StidEventStatusNew;
const hear = (...events: object[]) =>
  act(async () => {
    for (const event of events) for (const listener of mockHeard) listener(event);
  });
const open = async () => {
  const hook = await renderHook(() => useStid('london', tell));
  await act(async () => undefined);
  return hook;
};

beforeEach(() => {
  jest.clearAllMocks();
  loadStore();
});
beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test('the kit’s cards show by type, and a door’s outcome for three seconds', async () => {
  mockCalls.vCards.mockResolvedValueOnce([3, 1, 3, 2].map((type) => ({ type })));
  const { result, unmount } = await open();
  expect(result.current.state).toBe('starting');
  await hear({ status: INIT_END }, { status: INIT_END });
  expect(result.current.cards.map(({ type }) => type)).toEqual([1, 2, 3, 3]);
  expect(mockCalls.vCards).toHaveBeenCalledTimes(1);
  expect(mockCalls.startScan).toHaveBeenCalledTimes(2);

  await hear({ status: AUTH_DETECTED, data: { statusMessage: 'STID_SUCCESSFUL' } });
  expect(result.current.connectState).toBe(StidAuthentificationState.AUTHENTIFICATION_IN_PROGRESS);
  await hear({ status: AUTH_COMPLETE, data: { statusCode: 5 } });
  await act(async () => jest.advanceTimersByTime(2000));
  await hear({ status: AUTH_COMPLETE, data: { statusCode: 0 } });
  await act(async () => jest.advanceTimersByTime(2900));
  expect(result.current.connectState).toBe(StidAuthentificationState.AUTHENTIFICATION_DONE);
  await act(async () => jest.advanceTimersByTime(100));
  expect(result.current.connectState).toBe(StidAuthentificationState.INITIAL_STATE);
  await unmount();
  expect(mockHeard.size).toBe(0);
});

test('a kit that never starts is told, and can be started again', async () => {
  const { result, unmount } = await open();
  await act(async () => jest.advanceTimersByTime(15_000));
  expect(result.current.state).toBe('silent');
  await act(async () => result.current.restart());
  expect(mockCalls.initSTiDBridge).toHaveBeenCalledTimes(2);
  await hear({ status: INIT_END });
  expect(result.current.state).toBe('ready');
  await unmount();
});

test('cards are only given up once the server has said what takes their place', async () => {
  const { result, unmount } = await open();
  await hear({ status: INIT_END });
  listed.mockRejectedValueOnce(new Error('Meteor not connected'));
  await act(async () => result.current.refresh());
  expect(mockCalls.revokeVCards).not.toHaveBeenCalled();
  expect(tell.error).toHaveBeenCalledTimes(1);

  listed.mockResolvedValueOnce([
    { UUID: 'one', ServerName: 'server' },
    { UUID: 'two', ServerName: 'server' },
  ]);
  mockCalls.downloadVcard.mockResolvedValueOnce({ errorMessage: 'STID_DL_LINK_EXPIRED' });
  await act(async () => result.current.refresh());
  expect(mockCalls.revokeVCards).toHaveBeenCalledTimes(1);
  expect(mockCalls.downloadVcard.mock.calls).toEqual([
    ['one', 'server'],
    ['two', 'server'],
  ]);
  expect(tell.error).toHaveBeenLastCalledWith('This badge has expired. Please contact your administrator.');
  expect(takeKit).toHaveBeenCalledWith('stid');
  await unmount();
});

test('a download that never ends holds nobody back once the screen is closed', async () => {
  const { result, unmount } = await open();
  listed.mockResolvedValueOnce([{ UUID: 'one', ServerName: 'server' }]);
  mockCalls.downloadVcard.mockReturnValueOnce(new Promise(() => {}));
  await act(async () => void result.current.refresh());
  expect(loadStore().getState().progress.inProgress).toBe(true);
  await unmount();
  await act(async () => undefined);
  expect(loadStore().getState().progress.inProgress).toBe(false);
});

test('on Android the kit starts anew for another building, and what ran for the former one ends', async () => {
  const { result, rerender, unmount } = await renderHook(
    ({ condoId }: { condoId: string }) => useAndroidStid(condoId, tell),
    {
      initialProps: { condoId: 'london' },
    },
  );
  await act(async () => undefined);
  await hear(
    { status: StidEventStatus.INIT_END },
    { status: StidEventStatus.UPDATE_V_LIST, data: { cards: [{ type: 1 }] } },
  );
  expect(result.current).toMatchObject({ state: 'ready', cards: [{ type: 1 }] });
  listed.mockResolvedValueOnce([{ UUID: 'one', ServerName: 'server' }]);
  await act(async () => void result.current.refresh());
  expect(mockAndroidCalls.downloadVcard).toHaveBeenCalledWith('one', 'server');
  expect(loadStore().getState().progress.inProgress).toBe(true);

  await rerender({ condoId: 'bristol' });
  await act(async () => jest.advanceTimersByTime(5900));
  expect(result.current).toMatchObject({ state: 'starting', cards: [], isBusy: false });
  expect(loadStore().getState().progress.inProgress).toBe(false);
  expect(mockAndroidCalls.initSTiDBridge).toHaveBeenCalledTimes(1);
  await act(async () => jest.advanceTimersByTime(100));
  expect(result.current.state).toBe('ready');
  expect(mockAndroidCalls.initSTiDBridge).toHaveBeenCalledTimes(2);
  await unmount();
  expect(mockHeard.size).toBe(0);
});

test('a card’s number is read from both of its notations', () => {
  expect(readDisplayName({ type: 3, idDisplayName: 'HEX: 0A1B \n DEC: 2587' })).toBe('0A1B:2587');
  expect(readDisplayName({ type: 3, idDisplayName: 'Door' })).toBe('Door');
});
