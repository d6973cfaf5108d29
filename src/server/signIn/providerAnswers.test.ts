import { readCode, readIdentity } from './providerAnswers';

const azurePage = 'https://azure.test/authorize?response_type=code&redirect_uri=http://localhost:30662&scope=x';

test.each([
  ['http://localhost:30662/?code=a%2Fb&state=s', 'a%2Fb'],
  ['http://localhost:30662?state=s&code=c#', 'c'],
  ['http://localhost:306620/?code=c', undefined],
  ['https://elsewhere.test/?code=c', undefined],
  [azurePage, undefined],
])('the address %s gives the code %s', (url, code) => {
  expect(readCode(url, azurePage)).toBe(code);
});

const identity = { userExternalId: 'me%40acme', condoId: 'c' };

test.each([
  ['https://anywhere.test/?userExternalId=me%40acme&condoId=c=d', 'https://saml.test/?client=a', identity],
  ['http://anywhere.test/?userExternalId=me%40acme&condoId=c', 'https://saml.test/?client=a', undefined],
  ['https://anywhere.test/?userExternalId=me', 'https://saml.test/?client=a', undefined],
  [
    'https://a.test/back?userExternalId=me%40acme&condoId=c',
    'https://saml.test/?redirect_uri=https%3A%2F%2Fa.test%2F',
    identity,
  ],
  [
    'https://b.test/back?userExternalId=me%40acme&condoId=c',
    'https://saml.test/?redirect_uri=https%3A%2F%2Fa.test%2F',
    undefined,
  ],
])('the address %s, from the page %s, tells who it is: %j', (url, page, expected) => {
  expect(readIdentity(url, page)).toEqual(expected);
});
