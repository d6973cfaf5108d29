import { domainConfigAddress, readDomainConfig } from './domainConfig';

test.each([
  ['acme.dovra.test', 'https://acme.dovra.test', '?domain=acme'],
  ['dovra.test', 'https://dovra.test', ''],
  ['develop.dovra.test', 'https://quenby.develop.dovra.test', '?domain=quenby'],
])('the build for %s asks for its own configuration', (webHost, angularUrl, query) => {
  expect(domainConfigAddress('https://mobile.dovra.test', webHost, angularUrl)).toBe(
    `https://mobile.dovra.test/client-data.json${query}`,
  );
});

test.each([
  '{"defaultColorPalette":{"primary":"#123456"}}',
  'const domainConfig = {"defaultColorPalette":{"primary":"#123456"}};',
  '{"domainConfig":{"defaultColorPalette":{"primary":"#123456"}}}',
])('the configuration is read as data from %s', (text) => {
  expect(readDomainConfig(text).defaultColorPalette.primary).toBe('#123456');
});
