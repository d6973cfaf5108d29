import { Subject } from 'rxjs';
import { DovraPortal } from '~/core/regions';
import { modules } from '~/screens/modules';
import { getQrCodeData } from '~/screens/QrCode/qrCodeLink';
import { Meteor } from '~/server/meteor';
import type { MeteorUser } from '~/server/meteor/types';
import { registerModules } from '../registry';
import { openTarget } from './openTarget';
import { PvNavRedirections } from './PvNavRedirections';

const mockPhone = { state: 'not-ready', changes: new Subject<void>() };
jest.mock('./readiness', () => ({
  followReadiness: () => undefined,
  getReadiness: () => mockPhone.state,
  get readinessChanges() {
    return mockPhone.changes;
  },
}));
jest.mock('./PushNotifications', () => ({ PushNotifications: { start: () => undefined, load: () => undefined } }));
jest.mock('./openTarget', () => ({ openTarget: jest.fn() }));
jest.mock('~/screens/QrCode/qrCodeLink', () => ({ getQrCodeData: jest.fn(async () => ({ valid: true })) }));

const europe = { id: 'europe' } as typeof DovraPortal.selectedRegion;
const america = { id: 'america' } as typeof DovraPortal.selectedRegion;
let region = europe;
let user: MeteorUser = { _id: 'me in Europe', role: 'occupant' };

beforeAll(() => {
  registerModules(modules);
  jest.spyOn(Meteor, 'loaded', 'get').mockReturnValue(true);
  jest.spyOn(Meteor, 'user', 'get').mockImplementation(() => user);
  jest.spyOn(DovraPortal, 'switchServerFromCondo').mockImplementation(async (condoId) => {
    if (condoId !== 'in America' || region === america) return false;
    region = america;
    return true;
  });
  Object.defineProperty(DovraPortal, 'selectedRegion', { get: () => region });
  PvNavRedirections.start();
});

const enter = async (state: string) => {
  mockPhone.state = state;
  mockPhone.changes.next();
  await new Promise((resolve) => setTimeout(resolve, 0));
};

const request = { type: 'pn', key: 'ads', data: { postId: 'P' } } as const;

test('what was pressed while the application slept opens in its region, where the user has another id', async () => {
  await PvNavRedirections.handleRedirectionData({ ...request, condoId: 'in America' });
  await enter('ready');
  expect(region).toBe(america);
  expect(openTarget).not.toHaveBeenCalled();
  user = { _id: 'me in America', role: 'occupant' };
  await enter('ready');
  expect(openTarget).toHaveBeenCalledTimes(1);
});

test('what waits for a region that does not let the user in is forgotten', async () => {
  await enter('not-ready');
  await PvNavRedirections.handleRedirectionData({ ...request, condoId: 'in America' });
  expect(PvNavRedirections.pendingCondoId()).toBe('in America');
  DovraPortal.returns.next();
  await enter('ready');
  expect([PvNavRedirections.pendingCondoId(), jest.mocked(openTarget).mock.calls.length]).toEqual([undefined, 1]);
});

test("another user's request is forgotten", async () => {
  await enter('not-ready');
  await PvNavRedirections.handleRedirectionData(request);
  user = { _id: 'somebody else', role: 'occupant' };
  await enter('ready');
  expect(openTarget).toHaveBeenCalledTimes(1);
});

test('the server is asked about a code once, when its screen can open', async () => {
  mockPhone.state = 'not-ready';
  PvNavRedirections.openLink('https://brightlane.example/qr/R03');
  await enter('not-ready');
  await enter('connected');
  await enter('ready');
  expect(getQrCodeData).toHaveBeenCalledTimes(1);
  expect(openTarget).toHaveBeenCalledTimes(2);
});
