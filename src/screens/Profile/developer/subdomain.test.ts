import { addSubdomain } from './subdomain';

test.each([
  ['https://develop.dovra.example', 'quenby', 'https://quenby.develop.dovra.example'],
  ['https://develop.dovra.example', '', 'https://develop.dovra.example'],
  ['https://brightlane.dovra.example', 'quenby', 'https://brightlane.dovra.example'],
])('%s with the label %p is %s', (address, subdomain, expected) => {
  expect(addSubdomain(address, subdomain)).toBe(expected);
});
