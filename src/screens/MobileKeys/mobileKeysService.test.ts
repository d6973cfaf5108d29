import { Meteor } from '~/server/meteor';
import { getRefusalCode } from './mobileKeysRules';
import { MobileKeys } from './mobileKeysService';

test('a key is issued although the first answer got lost', async () => {
  const call = jest.spyOn(Meteor, 'call').mockRejectedValueOnce(new Error('Disconnected'));
  call.mockResolvedValue({ status: true });
  expect(await MobileKeys.saveKeys('holder', 'house', [], [], '1', '2', true)).toEqual({ status: true });
});

const lost = new Error('Disconnected');
const key = [{ condoId: 'house' }, [{ startTime: 1, expireTime: 2 }]];
const noKey = [{ condoId: 'house' }, []];

test.each<[string, unknown, unknown, string]>([
  ['whose withdrawal isn’t answered', lost, noKey, 'gone'],
  ['that somebody else has withdrawn', { code: 404 }, noKey, 'gone'],
  ['that stays', { code: 42 }, key, '42'],
  ['that stays after a lost answer', lost, key, '500'],
])('a key %s', async (_, answer, keys, outcome) => {
  jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    if (method === 'AA_getCards') return keys as never;
    if (answer instanceof Error) throw answer;
    return answer as never;
  });
  expect(await MobileKeys.cancelCard('house', 'holder').then(() => 'gone', getRefusalCode)).toBe(outcome);
});
