import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { explainAndRequest } from '../DevicePermission';
import { requestReaderPermissions } from './readerPermissions';

jest.mock('~/theme', () => ({ ...jest.requireActual('~/theme'), IS_IOS: false }));
jest.mock('~/platform/permissions', () => ({ checkDevicePermission: jest.fn(), requestDevicePermission: jest.fn() }));
jest.mock('../DevicePermission', () => ({ explainAndRequest: jest.fn() }));

const check = jest.mocked(checkDevicePermission);
const request = jest.mocked(requestDevicePermission);
const explain = jest.mocked(explainAndRequest);
const readAsked = () => request.mock.calls.map(([permission]) => permission);

beforeEach(() => {
  jest.resetAllMocks();
  check.mockResolvedValue('denied');
  explain.mockImplementation((_, ask) => ask());
});

test('who allows all of it already is told and asked nothing', async () => {
  check.mockResolvedValue('granted');
  expect(await requestReaderPermissions()).toBe(true);
  expect(explain).not.toHaveBeenCalled();
});

test('Android asks for the location and for Bluetooth, also when the first is refused', async () => {
  request.mockResolvedValueOnce('denied').mockResolvedValue('granted');
  expect(await requestReaderPermissions()).toBe(false);
  expect(readAsked()).toEqual(['location', 'bluetooth']);
  expect(await requestReaderPermissions()).toBe(true);
});

test('who leaves the explanation has refused', async () => {
  explain.mockResolvedValue(undefined);
  expect(await requestReaderPermissions()).toBe(false);
  expect(readAsked()).toEqual([]);
});
