import { act, render } from '@testing-library/react-native';
import { registerCoreServices } from '~/core/start/sessionServices';
import { setMainNavigator } from '~/navigation/NavigationRoot';
import { pushScreen, type ScreenId, showModal, type startSinglePageApp } from '~/navigation/operations';
import { getScreen, registerLogoutScreen, registerModules, setUnbuiltScreen } from '~/navigation/registry';
import { modules } from '~/screens/modules';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { LogoutScreen } from '~/shell/LogoutScreen';
import { Root } from '~/shell/Root';
import { ScreenFrame } from '~/shell/ScreenFrame';
import { UnbuiltScreen } from '~/shell/UnbuiltScreen';
import { openApplication } from './openApplication';

type Properties<Id extends ScreenId> = Parameters<typeof startSinglePageApp<Id>>[1];

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

let application: Awaited<ReturnType<typeof openApplication>> | undefined;
let signedIn: string | undefined;

const start = async () => {
  application = await openApplication();
  setMainNavigator(ScreenFrame);
  setUnbuiltScreen(UnbuiltScreen);
  registerLogoutScreen(LogoutScreen);
  registerModules(modules);
  registerCoreServices();
  await Dovralink.init();
};

/** Opens one screen of the application over the user's home, with the bars and the questions that stand around it. */
export const openScreen = async <Id extends ScreenId>(
  id: Id,
  properties?: Properties<Id>,
  user = 'occupant@brightlane.test',
) => {
  if (!application) await start();
  await render(<Root />);
  if (signedIn !== user) {
    await act(() => Dovralink.login(user, 'building'));
    signedIn = user;
  }
  const request = { screen: id, passProps: properties } as Parameters<typeof pushScreen>[0];
  await act(() => (getScreen(id)?.isModal ? showModal(request) : pushScreen(request)));
};

afterAll(async () => {
  if (!application) return;
  await Meteor.logout(); // ends what still asks the building
  await application.close();
});
