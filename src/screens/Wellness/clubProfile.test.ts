import { displayPhone, getClubProfile, getDialledNumber, readMembership } from './clubProfile';
import { GymIntegration } from './wellnessService';

test('a club tells what the server knows, and only that of Wellness has something to say without it', () => {
  const known = getClubProfile({ email: 'a@b.test', textInfo: { pricing: '£32' } }, GymIntegration.TCG);
  expect(known?.email).toBe('a@b.test');
  expect(known?.fitSpace.map(({ content }) => content)).toEqual(['', '£32', '']);
  expect(getClubProfile(undefined, GymIntegration.WELLNESS)?.fitSpace.every(({ content }) => content)).toBe(true);
  expect(getClubProfile(undefined, GymIntegration.TCG)).toBeNull();
});

test('a telephone number is read in pairs and dialled as a French one', () => {
  expect(displayPhone('0478620142')).toBe('04 78 62 01 42');
  expect(getDialledNumber('0478620142')).toBe('+33478620142');
});

const page = 'https://gym.test/fees?a=1';

test.each([
  ['a plain text', 'Ask at the desk', ['pale: Ask at the desk']],
  ['a bold beginning', '<b>Monthly</b> £32 a month', ['bold: Monthly', 'plain:  £32 a month']],
  [
    'lines',
    'Prices\n<i>from June on</i>\n<b>Yearly</b> £320',
    ['italic: from June on', 'bold: Yearly', 'plain:  £320'],
  ],
  [
    'a link',
    `See <a href="${page}" target="_blank">our fees</a> online`,
    [`plain: our fees > ${page}`, 'plain:  online'],
  ],
  ['a link that never ends', '<a href="https://gym.test', ['plain: ', 'plain: ']],
])('a membership with %s', (_, content, parts) => {
  const read = readMembership(content).flat();
  expect(read.map(({ look, text, address }) => `${look}: ${text}${address ? ` > ${address}` : ''}`)).toEqual(parts);
});
