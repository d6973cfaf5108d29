import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { restoreThrottle, setThrottle } from './throttle';

test('the traffic stays as slow as a developer made it', async () => {
  const throttler = Meteor.getThrottler();
  await restoreThrottle();
  expect(throttler.delay).toBe(0);
  await setThrottle(2500);
  throttler.delay = 0;
  await restoreThrottle();
  expect(throttler.delay).toBe(2500);
  await deviceStorage.setItem('meteor:throtle', 'slow');
  await restoreThrottle();
  expect(throttler.delay).toBe(0);
});
