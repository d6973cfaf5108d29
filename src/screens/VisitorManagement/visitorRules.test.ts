/*
 * Tests the small rules for showing and finding visitors: the status of a day, the choices of
 * status, telephone numbers, languages, names to look for and the default host. Inputs are
 * compared with expected results without a server. Expected labels go through `t` as well, so they
 * follow the translations.
 */
import { createDovraDate } from '~/core/dates';
import { getGuestStatusColor } from '~/core/people';
import { t } from '~/translations';
import { defaultInvitedByValue } from './visitHosts';
import { formatSearchName } from './visitorManagementHelpers';
import { formatPhoneNumber, getDefaultLang, getLanguageByCode } from './visitorTexts';
import { getFilterOptions, getStatusData } from './visitStatus';

/**
 * Taken from the clock, since a day counts as past only when it lies before the building's current
 * one.
 */
const today = createDovraDate();
const yesterday = today.subtract(1, 'day');

// An empty status counts as nothing noted. A `source` changes the wording only together with
// "checkedIn": the last case has one and still reads as checked out.
test.each([
  [undefined, yesterday, 'null', 'VM__STATUS_NOSHOW', 'notShown'],
  [{ status: '' }, today, 'null', 'VM__STATUS_EXPECTED', 'upcoming'],
  [{ status: 'checkedIn' }, yesterday, 'checkedIn', 'VM__STATUS_CHECKEDIN', 'checkedIn'],
  [{ status: 'checkedIn', source: 'kiosk' }, today, 'checkedIn', 'VM__ON_SITE', 'checkedIn'],
  [{ status: 'checkedOut', source: 'kiosk' }, today, 'checkedOut', 'VM__STATUS_CHECKEDOUT', 'checkedOut'],
] as const)('a day with %p is shown so', (record, day, status, key, color) => {
  expect(getStatusData(record, day)).toEqual({
    status,
    statusString: t(key),
    statusColor: getGuestStatusColor(color),
  });
});

test('what can be noted depends on the day, what can be filtered doesn’t', () => {
  // Labels are compared because expected and no-show share the same value.
  const list = (...args: Parameters<typeof getFilterOptions>) => getFilterOptions(...args).map(({ label }) => label);
  const [expected, noShow, arrived, left, onSite] = [
    'VM__STATUS_EXPECTED',
    'VM__STATUS_NOSHOW',
    'VM__STATUS_CHECKEDIN',
    'VM__STATUS_CHECKEDOUT',
    'VM__ON_SITE',
  ].map((key) => t(key));
  expect(list(yesterday)).toEqual([arrived, left, noShow]);
  expect(list(today)).toEqual([expected, arrived, left]);
  expect(list(today, false, true)).toEqual([expected, onSite, left]);
  // As a filter, on site is a choice of its own; for noting, as above, it replaces the label of
  // checked in.
  expect(list(undefined, true, true)).toEqual([arrived, left, onSite]);
});

test('telephone numbers, languages and names to look for', () => {
  expect(['33~612345678', '33~', 'x~y'].map((phone) => formatPhoneNumber(phone, '-'))).toEqual([
    '+33 6 12 34 56 78',
    '-',
    '+x~y',
  ]);
  expect(['BR', 'GB', 'FR', undefined].map(getDefaultLang)).toEqual(['pt', 'en', 'fr', 'en']);
  expect([getLanguageByCode('fr'), getLanguageByCode('nl')]).toEqual([t('COMMON__FRENCH'), t('COMMON__ENGLISH_BASE')]);
  // Lowercasing and NFD split "É" into "e" and an accent, which is removed; brackets and the
  // asterisk go, and three spaces become one.
  expect(formatSearchName('  Éloïse   (Marchand)*')).toBe('eloise marchand');
});

test('whoever makes a visit invites, unless it has a host', () => {
  const user = { _id: 'me', profile: { firstname: 'Ida', lastname: 'Berg' } };
  const host = { _id: 'host', firstName: 'Oskar', lastName: null };
  expect(defaultInvitedByValue(null, user)).toEqual([user]);
  // Each part of the name is filled in separately: the host has no last name, so the user's "Berg"
  // stands in while "Oskar" stays.
  expect(defaultInvitedByValue(host, user)).toEqual([
    { _id: 'host', profile: { firstname: 'Oskar', lastname: 'Berg' } },
  ]);
  expect(defaultInvitedByValue(null, null)).toBeUndefined();
});
