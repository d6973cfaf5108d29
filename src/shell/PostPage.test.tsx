import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { getSelectedCondoId } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import { UsersService } from '~/server/usersService';
import { openScreen } from '~/testing/openScreen';

afterEach(() => jest.restoreAllMocks());

const findNotFound = () => screen.findByRole('heading', { name: 'Not found' });

const openAd = async (subscription: string) => {
  await openScreen('classifieds.details', { adsId: 'gone' }); // signs in
  await findNotFound();
  await screen.unmount();
  const condoId = getSelectedCondoId() ?? '';
  const [ad] = await act(() => readNewest('ClassifiedsAds', { subscription, condoId, pageSize: 5 }));
  await openScreen('classifieds.details', { adsId: ad?._id ?? '' });
  const title = await screen.findByRole('heading', { name: ad?.title });
  return { title, report: { condoId, contentId: ad?._id ?? '', module: 'ads' } };
};

test('a post that the user doesn’t want to see again is gone at once', async () => {
  const { report } = await openAd('ads-feed');
  await act(() => UsersService.reportContent({ ...report, message: 'Spam', blockContent: true }));
  expect(await findNotFound()).toBeOnTheScreen();
});

test('a post that the user deletes isn’t called missing while its screen closes', async () => {
  const { title } = await openAd('myads-feed');
  jest.spyOn(Alerts, 'confirm').mockImplementation((_, __, onOk) => onOk?.());
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (...request) => {
    await call(...request);
    return new Promise(() => undefined); // the post is gone before the answer has come
  });
  await fireEvent.press(screen.getByTestId('ellipsis-button'));
  await fireEvent.press(await screen.findByRole('button', { name: 'Delete' }));
  await waitFor(() => expect(title).not.toBeOnTheScreen());
  expect(screen.queryByRole('heading', { name: 'Not found' })).toBeNull();
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
});

test('what is gone is left by its button, and the screen beneath a modal stays', async () => {
  await openScreen('classifieds.details', { adsId: 'gone' });
  await findNotFound();
  await act(() => showModal({ screen: 'events.participants', passProps: { eventId: 'gone' } }));
  await screen.findByRole('heading', { name: 'Participants' });
  await findNotFound();
  await fireEvent.press(screen.getByText('Back'));
  await waitFor(() => expect(screen.queryByRole('heading', { name: 'Participants' })).toBeNull());
  expect(await findNotFound()).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Back'));
  await waitFor(() => expect(screen.queryByRole('heading', { name: 'Not found' })).toBeNull());
});
