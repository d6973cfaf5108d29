import { Alert, AppState, Platform } from 'react-native';
import { openAlert } from '.';

test('an alert of an Android application that is not in front opens when the user comes back', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  AppState.currentState = 'background';
  const watch = jest.spyOn(AppState, 'addEventListener');
  const open = jest.spyOn(Alert, 'alert').mockReturnValue();
  openAlert({ title: 'Uploaded' });
  expect(open).not.toHaveBeenCalled();
  await watch.mock.lastCall?.[1]('active');
  expect(open).toHaveBeenCalledTimes(1);
});
