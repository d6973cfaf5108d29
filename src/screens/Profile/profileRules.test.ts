import { canDeleteAccount } from './account/canDeleteAccount';
import { filterSettings, getNotifModuleLabel, notifModuleToIcon } from './notificationModules';
import { getPhoneNumbers } from './profileRules';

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

test.each([
  [
    { tel: '612345678', telCode: '33' },
    { mobile: '+33 6 12 34 56 78', landline: '' },
  ],
  [
    { tel: '612345678', tel2Code: '33' },
    { mobile: '', landline: '' },
  ],
  [
    { tel2: '12-3', tel2Code: '33' },
    { mobile: '', landline: '12 3' },
  ],
])('the numbers of %j read %j', (profile, numbers) => {
  expect(getPhoneNumbers(profile)).toEqual(numbers);
});

const password = { VLXenabled: false, hasCustomLogin: false, hasDoubleAuth: false };
const company = { ...password, hasCustomLogin: true };
const vlx = { ...company, VLXenabled: true };
test.each([
  ['manager', undefined, password, false],
  ['occupant', undefined, vlx, true],
  ['occupant', { vlxId: '1' }, vlx, true],
  ['occupant', { vlxId: '1', type: 'import' }, vlx, false],
  ['occupant', { vlxId: '1', type: 'import' }, company, false],
  ['occupant', { vlxId: '1', type: 'import' }, { ...company, hasDoubleAuth: true }, true],
  ['occupant', { type: 'import' }, password, true],
] as const)(
  'whether a %s made from %j may delete the account, signed in by %j: %s',
  (role, createdFrom, login, may) => {
    expect(canDeleteAccount({ role, createdFrom }, login)).toBe(may);
  },
);
