/*
 * Tests stars and reports through the real service, Apollo client and a test application, so that
 * optimistic marks, cache updates and server answers work together. Each test signs in, which also
 * calls init, and ends with unload, because UsersService is a single object that would carry its
 * lists into the next test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { GetUserListDocument } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { t } from '~/translations';
import { UsersService, useBlockedContent, useContentReporter } from '.';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // the client logs what the server refuses
  application = await openApplication();
});
afterAll(() => application.close());

const signIn = async () => {
  await application.signIn('occupant@brightlane.test');
  UsersService.init();
  return application.Meteor.user.condos?.[0] ?? '';
};
const findColleague = async (condoId: string) => {
  const variables = { condoId, excludeBy: {}, searchBy: { role: 'occupant' } };
  const { data } = await application.ApolloClient.Client.query({ query: GetUserListDocument, variables });
  return data?.list?.page?.items?.[0]?._id ?? '';
};
/**
 * Gives pending answers 200 ms of real time, inside act so that the state changes they cause in
 * rendered hooks are applied.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 200)));

test('a star turns at once, stays through a lost connection, and goes with its user', async () => {
  const colleague = await findColleague(await signIn());
  // The first list has to be in before the star is set, or its late answer could overwrite the
  // mark.
  await settle();
  const stars: boolean[] = [];
  UsersService.watchIsFavorite(colleague).subscribe((isFavorite) => stars.push(isFavorite));
  const starring = UsersService.toggleFavorite(colleague);
  // Nothing is awaited in between: the mark is made before toggleFavorite returns its promise.
  expect(stars).toEqual([false, true]);
  await starring;

  UsersService.init();
  await settle();
  // The reloaded list holds the star too, so the stream has no change to tell.
  expect(stars).toEqual([false, true]);

  UsersService.unload();
  expect(stars).toEqual([false, true, false]);
  UsersService.init();
  // The stream from before unload follows the new list, and the star comes back from the server.
  await waitFor(() => expect(stars).toEqual([false, true, false, true]));
  await UsersService.toggleFavorite(colleague);
  expect(stars).toEqual([false, true, false, true, false]);
  UsersService.unload();
});

test('a refused star turns back, and the user is told why', async () => {
  await signIn();
  const show = jest.fn();
  // The server finds no such user, so the mark that was made at once is taken back.
  await UsersService.addToFavorites(['nobody'], { current: { show } });
  expect(UsersService.isFavorite({ _id: 'nobody' })).toBe(false);
  expect(show.mock.calls).toEqual([[{ type: 'error', text: t('FAVORITE_USERS_NO_USER_FOUND') }]]);
  UsersService.unload();
});

test('what the user has reported and blocked is hidden at once, as long as the user is here', async () => {
  const condoId = await signIn();
  await settle();
  const { result } = await renderHook(() => [useBlockedContent('post'), useContentReporter()]);
  const report = { condoId, contentId: 'post', module: 'forum', message: 'Spam', blockContent: true };
  expect(result.current).toEqual([false, []]);
  await act(async () => expect(await UsersService.reportContent(report)).toBe(true));
  expect(result.current).toEqual([true, ['post']]);
  // A refusal comes back as false, not as a rejected promise.
  expect(await UsersService.reportContent({ ...report, condoId: 'elsewhere' })).toBe(false);

  await act(async () => UsersService.unload());
  expect(result.current).toEqual([false, []]);
});

test('a report whose answer got lost is known, and has been sent once', async () => {
  const condoId = await signIn();
  const { Client } = application.ApolloClient;
  // Taken before the spy is set, so that passing the call on isn't counted as a second sending.
  const mutate = Client.mutate.bind(Client);
  const sending = jest.spyOn(Client, 'mutate').mockImplementationOnce(async (options) => {
    // The report does reach the server, but without its update function the mutation leaves the
    // cached list as it was.
    await mutate({ ...options, update: undefined });
    throw new Error('Disconnected');
  });
  const report = { condoId, contentId: 'ad', module: 'classifieds', message: 'Fake', blockContent: true };
  const { result } = await renderHook(() => useBlockedContent('ad'));
  await act(async () => expect(await UsersService.reportContent(report)).toBe(true));
  // The report gets here through the second look at the server's list, whose answer also goes into
  // the cache.
  await waitFor(() => expect(result.current).toBe(true));
  expect(sending).toHaveBeenCalledTimes(1);
  await act(async () => UsersService.unload());
});
