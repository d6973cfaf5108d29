import { getTermsAddress } from '~/core/termsAddress';
import { fulfilsAllRules, fulfilsRulesButDigit } from './passwordRules';

test.each([
  ['Building1!', true, true],
  ['Building!', false, true],
  ['building1!', false, false],
  ['Bu1!', false, false],
])('the password %s is good enough for an invitation: %p, and to replace another: %p', (password, first, next) => {
  expect([fulfilsAllRules(password), fulfilsRulesButDigit(password)]).toEqual([first, next]);
});

test.each([
  [{}, 'https://a.test/terms/'],
  [{ server: 'b.test' }, 'https://a.test/terms?server=b.test'],
  [{ condoId: 'C' }, 'https://a.test/terms/C'],
  [{ condoId: 'C', userToken: 'T', server: 'b.test' }, 'https://a.test/terms/C?usertoken=T&server=b.test'],
])('the terms for %j stand at %s', (page, address) => {
  expect(getTermsAddress('https://a.test/terms/', page)).toBe(address);
});
