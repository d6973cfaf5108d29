import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { t } from '~/translations';
import { createReservation, getResourcesListBySearchCriteria, updateBookStatus } from '../bookingService';
import { generateInitialForm } from './reservationFormRules';

const traveller = 'traveller@brightlane.test';

test('a booking that a link opens from another building is paid in its own, unless it is cancelled', async () => {
  await openScreen('menu.index', {}, traveller);
  const [lyon, london] = ['Quai Lumière', 'Brightlane House'].map(
    (name) => Meteor.collection('condos').findOne({ name })?._id ?? '',
  ) as [string, string];
  const [room] = (await getResourcesListBySearchCriteria(lyon, { searchText: 'Phare' }, 1)) ?? [];
  const resourceId = room?._id ?? '';
  const hours = { startDate: new Date(2030, 4, 7, 10), endDate: new Date(2030, 4, 7, 11) };
  const reservationId = (await createReservation(resourceId, lyon, generateInitialForm(hours))) as string;
  await act(() => void changeToCondo(london));

  jest.spyOn(Alerts, 'custom').mockImplementation((...[, , , , , confirm]) => confirm?.());
  await openScreen('reservations.form', { resourceId, reservationId }, traveller);
  await fireEvent.press(await screen.findByRole('button', { name: 'Confirm' }));
  await screen.findByRole('button', { name: "I've read and agree" });
  expect(getSelectedCondoId()).toBe(lyon);

  // Nobody pays for what is cancelled by now.
  await act(() => updateBookStatus(reservationId, 'cancelled'));
  await fireEvent.press(screen.getByRole('button', { name: "I've read and agree" }));
  await screen.findByText(t('CHANGED_MEANWHILE'));
});
