import { getMailAddress, getPhoneAddress } from './contactAddresses';

test('numbers and addresses open as they are, and whatever else was typed stays a part of them', () => {
  expect(['+44 20 7946 0958', '*31#12'].map(getPhoneAddress)).toEqual(['tel:+442079460958', 'tel:*31%2312']);
  expect(['ada+post@example.test', 'a@b.test?bcc=all@b.test'].map(getMailAddress)).toEqual([
    'mailto:ada%2Bpost@example.test',
    'mailto:a@b.test%3Fbcc%3Dall@b.test',
  ]);
});
