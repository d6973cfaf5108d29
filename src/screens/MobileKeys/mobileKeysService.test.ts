import { Meteor } from '~/server/meteor';
import { MobileKeys } from './mobileKeysService';

test('a key is issued although the first answer got lost', async () => {
  const call = jest.spyOn(Meteor, 'call').mockRejectedValueOnce(new Error('Disconnected'));
  call.mockResolvedValue({ status: true });
  expect(await MobileKeys.saveKeys('holder', 'house', [], [], '1', '2', true)).toEqual({ status: true });
});
