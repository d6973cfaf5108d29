import { findMissing, getAdActions, getPriceText, getStartValues, isValidPrice, readAd } from './adsRules';
import type { ClassifiedAd } from './classifiedsService';

test.each([
  ['', undefined],
  ['NaN', undefined],
  ['to be agreed', undefined],
  ['0', '-'],
  ['12', '£12.00'],
  ['12.5', '£12.50'],
  ['1250.456 or so', '£1,250.46'],
])('the price %j reads %j', (price, text) => {
  expect(getPriceText(price, 'GBP')).toBe(text);
});

test.each([
  ['', true],
  ['1234567', true],
  ['12,5', true],
  ['.50', true],
  ['12345678', false],
  ['12,345', false],
  ['12.5.5', false],
  ['12.', false],
  ['-5', false],
])('%j can be a price: %s', (price, isValid) => {
  expect(isValidPrice(price)).toBe(isValid);
});

const nobody = {
  isAuthor: false,
  isManager: false,
  canWrite: false,
  canDelete: false,
  canWriteToOccupant: false,
  canWriteToEnterprise: false,
};
test.each([
  ['the author', { isAuthor: true, canWrite: true, canWriteToOccupant: true }, 'edit delete'],
  ['an author who may no longer write', { isAuthor: true }, 'delete'],
  ['an occupant', { canWrite: true, canWriteToOccupant: true }, 'contact'],
  ['a manager who may only write to other managers', { isManager: true, canWriteToOccupant: true }, ''],
  ['a manager', { isManager: true, canDelete: true, canWriteToEnterprise: true }, 'delete contact'],
])('%s is offered what they may do with an ad', (_, rights, actions) => {
  const { canEdit, canDelete, canContact } = getAdActions({ ...nobody, ...rights });
  expect([canEdit && 'edit', canDelete && 'delete', canContact && 'contact'].filter(Boolean).join(' ')).toBe(actions);
});

const ad: ClassifiedAd = {
  _id: 'ad',
  condoId: 'home',
  createdBy: 'ada',
  title: 'Monitor',
  price: 'NaN',
  description: 'Sharp',
  createdAt: new Date(0),
  views: { bob: 1 },
  history: ['kept'],
};

test('an ad needs a building, a title, a description and no wrong price', () => {
  const values = getStartValues(ad, 'elsewhere');
  expect(findMissing(values)).toEqual({});
  const empty = { condoId: null, title: ' ', price: 'free', description: '', files: [] };
  expect(Object.keys(findMissing(empty))).toEqual(['condoId', 'title', 'price', 'description']);
});

test('a changed ad keeps its building and what the server keeps of it', () => {
  const values = { ...getStartValues(ad, 'elsewhere'), title: ' Screen ', price: '12,5' };
  expect(readAd(values, ['photo'], { userId: 'ada', ad, now: 5 })).toEqual({
    title: 'Screen',
    price: '12.5',
    description: 'Sharp',
    userId: 'ada',
    createdAt: ad.createdAt,
    updatedAt: 5,
    views: { bob: 1 },
    history: ['kept'],
    condoId: 'home',
    files: ['photo'],
  });
});
