import { isTicketComplete, keepAsked, keepCategoriesOf, lacksForCategory, type TicketConfig } from './ticketForm';

const category = (_id: string, more = {}) => ({
  _id,
  labels: { en: _id },
  type: null,
  family: null,
  externalService: null,
  location: { active: true, required: false, interventionConsent: false },
  parentId: null,
  isSubCategoryMandatory: null,
  ...more,
});
const demanded = { active: true, required: true, interventionConsent: false };
const plumbing = category('plumbing', { location: demanded });
const heating = category('heating', { isSubCategoryMandatory: true });
const badges = category('badges');
const config: TicketConfig = {
  categories: [
    category('network', { isSubCategoryMandatory: true }),
    plumbing,
    heating,
    category('cold', { parentId: 'heating' }),
    badges,
    category('lift', { location: null }),
    category('lost', { parentId: 'badges', isSubCategoryMandatory: true }),
    category('new', { parentId: 'badges' }),
  ],
  priorities: [{ _id: 'usual', value: 0, order: 0, labels: null }],
  statuses: [],
  settings: null,
};

const ticket = { categoryId: 'network', title: 'Slow', isLocationFilled: true };
test.each([
  ['nothing but what every ticket needs', ticket, true],
  ['no title', { ...ticket, title: undefined }, false],
  ['half a place', { ...ticket, isLocationFilled: false }, false],
  ['no sub-category, which its category demands', { ...ticket, categoryId: 'heating' }, false],
  ['no sub-category, which the first of them demands', { ...ticket, categoryId: 'badges' }, false],
  ['the demanded sub-category', { ...ticket, categoryId: 'badges', subCategoryId: 'new' }, true],
])('a new ticket with %s', (_, written, expected) => {
  expect(isTicketComplete(config, written)).toBe(expected);
});

test('a new ticket keeps a place and a consent only where its category asks for them', () => {
  const location = { buildingId: 'mill' };
  const written = { location, locationText: 'Loft', interventionConsent: true };
  expect(keepAsked(config, { ...written, categoryId: 'plumbing' })).toEqual({ categoryId: 'plumbing', location });
  const typed = { categoryId: 'plumbing', locationText: 'Loft' };
  expect(keepAsked(config, typed)).toEqual(typed);
  expect(keepAsked(config, { ...written, categoryId: 'lift' })).toEqual({ categoryId: 'lift' });
  expect(keepAsked(config, { ...written, categoryId: 'lift' }, location)).toEqual({ categoryId: 'lift', location });
});

test.each([
  ['a floor', plumbing, { location: { buildingId: 'mill' }, hasFloors: true }, true],
  ['nothing, being on one', plumbing, { location: { buildingId: 'mill', floorId: 'first' }, hasFloors: true }, false],
  ['nothing, the building having none', plumbing, { hasFloors: false }, false],
  ['a sub-category', badges, { hasFloors: false }, true],
])('for another category a ticket lacks %s', (_, next, given, expected) => {
  expect(lacksForCategory(config, next, given)).toBe(expected);
});

test('a ticket keeps showing the categories that its building has given up', () => {
  const labels = { en: 'Fax' };
  const former = { _id: 'fax', type: null, family: null, labels };
  const names = (kept: Parameters<typeof keepCategoriesOf>[1]) =>
    keepCategoriesOf(config, kept)
      .categories?.slice(8)
      .map(({ _id, parentId }) => [_id, parentId]);
  const subCategory = { ...former, _id: 'paper', parentId: null };
  expect(names({ category: former, subCategory })).toEqual([
    ['fax', null],
    ['paper', 'fax'],
  ]);
  expect(names({ category: badges, subCategory: null })).toEqual([]);
});
