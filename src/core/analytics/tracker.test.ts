const kit = {
  startUsageAnalytics: jest.fn(async () => undefined),
  describeUser: jest.fn(async () => undefined),
  trackUsage: jest.fn(async () => undefined),
  resetUsageAnalytics: jest.fn(),
};

const load = (key: string, serverConfig: { status: number; text: string }) => {
  jest.resetModules();
  jest.clearAllMocks();
  process.env.EXPO_PUBLIC_ANALYTICS_KEY = key;
  const fetchInTime = jest.fn(async () => serverConfig);
  jest.doMock('~/platform/analytics', () => kit);
  jest.doMock('~/platform/http/fetchInTime', () => ({ fetchInTime }));
  const { Meteor }: typeof import('~/server/meteor') = require('~/server/meteor');
  jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('olivia');
  jest.spyOn(Meteor, 'user', 'get').mockReturnValue({ _id: 'olivia', role: 'occupant', lastCondoId: 'office' });
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ office: { _id: 'office', name: 'Office', entityId: 'e1' } });
  const { DovraTracker }: typeof import('.') = require('.');
  return { DovraTracker, fetchInTime };
};

test('events carry the user by a digest and the building, and end with the login', async () => {
  const { DovraTracker, fetchInTime } = load('key', { status: 404, text: '' });
  await DovraTracker.trackEvent('module_loaded');
  await DovraTracker.init();
  expect(fetchInTime).not.toHaveBeenCalled();
  expect(kit.startUsageAnalytics).toHaveBeenCalledWith('key', '47bc17dc1a2f164967f55325d866c75c');

  await DovraTracker.trackEvent('nav_menu_item_clicked', { moduleName: 'feed', condoID: 'other' });
  expect(kit.describeUser).toHaveBeenCalledWith({ userRole: 'occupant', entityId: 'e1', condoID: 'office' });
  expect(kit.trackUsage.mock.calls).toEqual([
    ['nav_menu_item_clicked', expect.objectContaining({ moduleName: 'feed', condoID: 'other' })],
  ]);
  DovraTracker.unload();
  await DovraTracker.trackEvent('nav_menu_item_clicked');
  expect(kit.trackUsage).toHaveBeenCalledTimes(1);
});

test.each([
  [{ status: 200, text: '{"AMPLITUDE_API_KEY":"web key"}' }, 1],
  [{ status: 200, text: '{}' }, 0],
  [{ status: 404, text: 'Not found' }, 0],
])('a build without a key uses that of the web application: %p', async (serverConfig, starts) => {
  const { DovraTracker } = load('', serverConfig);
  await DovraTracker.init();
  expect(kit.startUsageAnalytics).toHaveBeenCalledTimes(starts);
});
