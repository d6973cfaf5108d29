import { t } from '~/translations';
import { getPriceLine, isOutOfStock, isServiceVisible } from './offer';

const forAll = { visibilityRights: { isVisibleToEveryone: true } };
const forCompanies = { visibilityRights: { isVisibleToAllCompanies: true } };
const forBakers = { visibilityRights: { isVisibleToSelectedCompanies: true, visibleToCompanies: [{ _id: 'bakers' }] } };

test.each([
  ['everybody, without a rule', {}, undefined, undefined, true],
  ['everybody', forAll, undefined, undefined, true],
  ['a company', forCompanies, undefined, 'bakers', true],
  ['nobody’s employee', forCompanies, undefined, undefined, false],
  ['the chosen company', forBakers, undefined, 'bakers', true],
  ['another one', forBakers, undefined, 'smiths', false],
  ['a variant of theirs', {}, forBakers, 'smiths', false],
  ['a variant with a rule of its own', forAll, forBakers, 'smiths', true],
])('a service for %s', (_, service, parent, companyId, isVisible) => {
  expect(isServiceVisible(service, { isManager: false, companyId }, parent)).toBe(isVisible);
  expect(isServiceVisible(service, { isManager: true }, parent)).toBe(true);
});

test.each([
  [{ unlimited_quantity: false, quantity_available: '0' }, true],
  [{ unlimited_quantity: false }, true],
  [{ unlimited_quantity: false, quantity_available: '1' }, false],
  [{ unlimited_quantity: false, isThirdParty: true }, false],
  [{}, false],
])('%p is out of stock: %p', (service, isSoldOut) => {
  expect(isOutOfStock(service)).toBe(isSoldOut);
});

test.each([
  [{ price: '12', vat: '20' }, true, { price: '€10.00', tax: `(${t('MARKETPLACE__HT_EUR')})` }],
  [{ price: '12', vat: '20' }, false, { price: '€12.00', tax: `(${t('MARKETPLACE__TTC_EUR')})` }],
  [{ price: '0.00' }, false, { price: t('NO_PRICE'), tax: '' }],
  [{ isThirdParty: true }, false, { price: '', tax: '' }],
])('%p costs, without tax %p, %p', (service, mp, line) => {
  expect(getPriceLine(service, { currency: 'EUR', priceNoTax: { mp } })).toEqual(line);
});
