import { filterSettings, getNotifModuleLabel, notifModuleToIcon } from './notificationModules';

test.each([
  ['actualites', 'ACTUALITY', 'module-info'],
  ['incident', 'INCIDENTS', 'module-incidents'],
  ['classifieds', 'ADS', 'module-ads'],
  ['notif_emails_marketPlace', 'NOTIF_EMAILS_MARKETPLACE', 'module-marketplace'],
  ['requestCenter', 'REQUESTCENTER_OCCUPANT', 'module-request-center'],
  ['somethingNew', 'SOMETHINGNEW', 'notification'],
])('notifications of %s are called RECEIVE_NOTIF_%s, with the icon %s', (key, label, icon) => {
  expect(getNotifModuleLabel(key, 'occupant')).toBe(`RECEIVE_NOTIF_${label}`);
  expect(notifModuleToIcon(key)).toBe(icon);
});

test('a module without a value cannot be set, one that is off can', () => {
  expect(filterSettings({ __typename: 'PushNotificationModules', forum: false, ads: null, messenger: true })).toEqual({
    forum: false,
    messenger: true,
  });
});
