import { Meteor } from '~/server/meteor';
import { initServerStrings } from '~/server/serverStrings';
import { t } from '~/translations';
import { type ActivityTarget, describeActivity, findActivityTarget } from './activityRules';
import type { EnterpriseHistoryEntry } from './overviewDocument';

beforeAll(async () => {
  jest.spyOn(Meteor, 'call').mockResolvedValueOnce({
    enterpriseHistoryAction: {
      addedContact: { 'value-en': 'answers for' },
      addedEmergencyContact: { 'value-en': 'was added' },
      addedUsefulContact: { 'value-en': 'is new' },
      newAd: { 'value-en': 'published an ad' },
    },
    declarationDetails: { noise: { 'value-en': 'Noise' } },
    incidentDetails: { lift: { 'value-en': 'Lift' } },
  });
  await initServerStrings();
});

const write = (module: string, action: string, more?: Partial<EnterpriseHistoryEntry>): EnterpriseHistoryEntry => ({
  _id: 'entry',
  module,
  action,
  modulePostId: 'id',
  date: 0,
  ...more,
});
const olivia = { _id: 'id', profile: { firstname: 'Olivia', lastname: 'Reed' } };

test.each<[string, EnterpriseHistoryEntry, string, string]>([
  ['a post', write('ads', 'newAd', { detail: 'A lamp' }), 'published an ad', 'A lamp'],
  [
    'a title by language',
    write('ads', 'newAd', { translatedTitle: { [t('LANG')]: 'Lamp', fr: 'Lampe' } }),
    'published an ad',
    'Lamp',
  ],
  [
    'a title in any English',
    write('ads', 'newAd', { translatedTitle: { en: 'Lamp', fr: 'Lampe' } }),
    'published an ad',
    'Lamp',
  ],
  [
    'a title in other languages only',
    write('ads', 'newAd', { detail: 'Lampe', translatedTitle: { fr: 'Lampe' } }),
    'published an ad',
    '',
  ],
  ['an action without words', write('ads', 'soldAd', { detail: 'A lamp' }), '', 'A lamp'],
  [
    'who answers for a kind of request',
    write('incident', 'addedContact', { detail: 'noise' }),
    'Olivia Reed answers for Noise',
    '',
  ],
  [
    'who answers for a kind of incident',
    write('incident', 'addedContact', { detail: 'lift' }),
    'Olivia Reed answers for Lift',
    '',
  ],
  [
    'an emergency contact',
    write('emergencyContact', 'addedEmergencyContact', { detail: 'Dr Hill' }),
    'Dr Hill was added',
    'Dr Hill',
  ],
  ['a useful contact', write('usefulContact', 'addedUsefulContact', { detail: 'The baker' }), 'The baker', 'is new'],
])('%s is told', (_, entry, title, detail) => {
  expect(describeActivity(entry, olivia)).toEqual({ title, detail });
});

/** The tab, the screen over it, and what it is given. */
const trace = (target?: ActivityTarget) => {
  if (!target) return [];
  if ('tab' in target) return [target.tab.screen];
  if ('push' in target) return ['', target.push.screen, target.push.passProps];
  return [target.fromTab.tab, target.fromTab.screen, target.fromTab.screenProps];
};
const everythingKnown = { isPersonKnown: true, hasCondo: true };
const nobodyKnown = { isPersonKnown: false, hasCondo: true };
const long = 'a'.repeat(24);
const short = 'a'.repeat(17);
const contact = ['emergencyContact.index', 'emergencyContact.detail'];

test.each<[EnterpriseHistoryEntry, typeof everythingKnown, unknown[]]>([
  [
    write('usefulDocs', 'any', { detail: 'Plan' }),
    nobodyKnown,
    ['', 'usefulDocs.details', { docId: 'id', name: 'Plan' }],
  ],
  [
    write('emergencyContact', 'any', { modulePostId: long }),
    nobodyKnown,
    [...contact, { type: 2, contactId: `-${long}` }],
  ],
  [write('usefulContact', 'any', { modulePostId: short }), nobodyKnown, [...contact, { type: 2, contactId: short }]],
  [write('usefulContact', 'any'), { ...nobodyKnown, hasCondo: false }, ['emergencyContact.index']],
  [write('usefulContact', 'removedUsefulContact'), nobodyKnown, []],
  [
    write('reservation', 'newResa'),
    nobodyKnown,
    ['reservations.index', 'reservations.details', { reservationId: 'id' }],
  ],
  [write('reservation', 'editResource'), nobodyKnown, ['reservations.index']],
  [write('reservation', 'other'), nobodyKnown, []],
  [write('trombi', 'invitedOccupant'), everythingKnown, ['trombi.managerIndex', 'trombi.detail', { userId: 'id' }]],
  [write('trombi', 'invitedOccupant'), nobodyKnown, ['trombi.managerIndex']],
  [write('trombi', 'deletedOccupant'), everythingKnown, ['trombi.managerIndex']],
  [write('trombi', 'other'), everythingKnown, []],
  [
    write('managerList', 'invitedManager'),
    everythingKnown,
    ['managerList.index', 'managerList.detail', { userId: 'id' }],
  ],
  [write('managerList', 'invitedManager'), nobodyKnown, ['managerList.index']],
  [write('managerList', 'other'), nobodyKnown, []],
  [write('marketplace', 'MarketPlaceServiceEdited'), nobodyKnown, []],
  [
    write('marketplace', 'newMarketPlaceOrder'),
    nobodyKnown,
    ['marketPlace.managerIndex', 'marketPlace.managerOrderDetails', { orderId: 'id', fromOverview: true }],
  ],
  [write('weather', 'rain'), everythingKnown, []],
])('%j leads on where there is something to see', (entry, surroundings, expected) => {
  expect(trace(findActivityTarget(entry, surroundings))).toEqual(expected);
});
