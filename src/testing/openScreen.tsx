import { act, render } from '@testing-library/react-native';
import { registerCoreServices } from '~/core/start/sessionServices';
import { setMainNavigator } from '~/navigation/NavigationRoot';
import { pushScreen, type ScreenId, showModal, startSinglePageApp } from '~/navigation/operations';
import { getScreen, registerModules } from '~/navigation/registry';
import { allowAll } from '~/navigation/repeatGuard';
import { modules } from '~/screens/modules';
import { Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { Root } from '~/shell/Root';
import { ScreenFrame } from '~/shell/ScreenFrame';
import { openApplication } from './openApplication';

type Properties<Id extends ScreenId> = Parameters<typeof startSinglePageApp<Id>>[1];

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

/** Lies beneath the screen: the user's own home would ask the building for much, and go on meanwhile. */
const quietHome = { load: async () => ({ default: () => null }), isRoot: true };

let application: Awaited<ReturnType<typeof openApplication>> | undefined;
let signedIn: string | undefined;

const start = async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }); // the building answers when it likes
  const opened = await openApplication();
  setMainNavigator(ScreenFrame);
  registerModules({ ...modules, Test: { module: 'test', screens: { home: quietHome } } });
  registerCoreServices();
  await VlxMeteor._onLogin();
  return opened;
};

/** Opens one screen of the application for that user, with the bars and the questions that stand around it. */
export const openScreen = async <Id extends ScreenId>(
  id: Id,
  properties?: Properties<Id>,
  user = 'occupant@brightlane.test',
) => {
  application ??= await start();
  if (signedIn !== user) {
    if (signedIn) await Meteor.logout();
    await application.signIn(user);
    await Meteor.subscribe('default').wait();
    signedIn = user;
  }
  allowAll(); // also the screen that was opened just before
  await render(<Root />);
  const { isRoot, isModal } = getScreen(id) ?? {};
  if (isRoot) return act(() => startSinglePageApp(id, properties));
  await act(() => startSinglePageApp('test.home' as ScreenId));
  const request = { screen: id, passProps: properties } as Parameters<typeof pushScreen>[0];
  await act(() => (isModal ? showModal(request) : pushScreen(request)));
};

afterAll(async () => {
  if (!application) return;
  await Meteor.logout(); // ends what still asks the building
  await application.close();
});
