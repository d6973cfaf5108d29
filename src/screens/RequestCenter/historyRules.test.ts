import { getAuthor, getHistoryLabel } from './historyRules';

const france = { countryIso: 'FR' };
const mill = { label: 'Mill' };
const ada = { profile: { firstname: 'Ada', lastname: 'Byron' } };
const ben = { profile: { firstname: 'Ben', lastname: null } };

test.each([
  [
    'CATEGORY_CHANGE',
    { from: { labels: { fr: 'Chauffage', it: 'x' } }, to: { labels: { en: 'Lighting', fr: 'Lumière' } } },
    'changed the category from "Chauffage" to "Lighting"',
  ],
  [
    'SUB_CATEGORY_CHANGED',
    { from: null, to: { labels: { en: 'Radiator' } } },
    'changed the sub-category to "Radiator"',
  ],
  ['SUB_CATEGORY_REMOVED', { from: { labels: { en: 'Radiator' } } }, 'removed the "Radiator" sub-category'],
  [
    'REQUEST_OPENED',
    { from: { labels: { en: 'New' } }, to: { labels: { en: 'Open' } } },
    'changed the status from "New" to "Open"',
  ],
  [
    'LOCATION_CHANGE',
    {
      from: { building: mill, floor: { level: 2, label: '2' }, space: { label: 'Kitchen' } },
      to: { building: mill, floor: { level: 2, label: 'Second' } },
    },
    'changed the location from "Mill - 2 - Kitchen" to "Mill - 2 - Second"',
  ],
  ['LOCATION_CHANGE', { from: null, to: { building: mill } }, 'changed the location to "Mill"'],
  ['LOCATION_CHANGE', { from: { building: mill }, to: {} }, 'removed the location details'],
  ['ASSIGNEES_ADDED', { from: [], to: [ada, ben] }, 'assigned this request to Ada Byron, Ben'],
  ['WATCHERS_UPDATED', { to: ['all'] }, 'added all users as a watcher'],
  ['INTERVENTION_CHANGE', { from: false, to: true }, 'changed the intervention consent from "No" to "Yes"'],
  ['REQUEST_SUBMITTED', null, 'submitted this request'],
])('%s with %j reads: %s', (action, extraData, sentence) => {
  expect(getHistoryLabel({ action, extraData }, france)).toBe(sentence);
});

test.each([
  ['ada', ada, ada],
  ['api_manager_user', ada, undefined],
  ['gone', null, undefined],
])('what %s did, with %j beside it, was done by %j', (id, record, author) => {
  expect(getAuthor(id, record)).toBe(author);
});
