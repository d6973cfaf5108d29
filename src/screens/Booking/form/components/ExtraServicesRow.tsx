/*
 * Draws the row that opens the choice of extra services, with the number already chosen. With a
 * single category the list of its services opens directly; with more, a screen of categories comes
 * first. Either way the result comes back through `onDone` and is merged into the selection in the
 * form.
 */
import { StyleSheet } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { useCondo } from '~/core/buildings';
import { dismissAllModals, showModal } from '~/navigation/operations';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import type { ExtraServicesSelection } from '../../resourceTypes';
import type { BookingFormLoad } from '../bookingFormLoad';
import { countChosen, getCategoryName, listCategories } from '../extraServices';
import type { BookingFormState } from '../useBookingForm';

interface ExtraServicesRowProps {
  state: BookingFormState;
  load: BookingFormLoad;
  disabled: boolean;
}

/** Opens the services that can be ordered with the booking: by category, if there are several. */
export const ExtraServicesRow = ({ state, load, disabled }: ExtraServicesRowProps) => {
  const { form, permissions, updateForm } = state;
  const { currency } = useCondo(load.condoId);
  const categories = listCategories(load.resourceExtraServices.extraServices);
  // Only the first two matter: whether there is anything to offer, and whether a second category
  // calls for the extra screen.
  const [first, another] = categories;
  // Stands after the hook above, so that the same hooks run on each render even when the row is
  // left out.
  if (!first || !permissions.displayExtraServices || !permissions.canAddService) return null;

  const { extraServices: selectedServices } = form;
  const choice = { selectedServices, currency, addPayServices: permissions.addPayServices };
  // Merges by key: an entry in `chosen` replaces the earlier one, and a key that it lacks keeps
  // its old value. Taking a service back therefore needs an entry of its own; leaving it out
  // changes nothing.
  const add = (chosen: ExtraServicesSelection) => updateForm({ extraServices: { ...selectedServices, ...chosen } });
  const open = () =>
    another
      ? showModal({
          screen: 'reservations.extraServicesTypes',
          passProps: {
            ...choice,
            categorizedExtraServices: load.resourceExtraServices.extraServices,
            // This path can have more than one modal open, so all are closed after the merge. The
            // single-category path passes `add` alone and closes nothing here.
            onDone: (chosen) => {
              add(chosen);
              void dismissAllModals();
            },
          },
        })
      : showModal({
          screen: 'reservations.extraServices',
          passProps: {
            ...choice,
            services: first.services,
            screenTitle: getCategoryName(first.category),
            onDone: add,
          },
        });
  const count = countChosen(selectedServices);
  return (
    <PvRowButton
      title={t('ADD_EXTRA_SERVICES')}
      rightText={count > 0 ? String(count) : t('ON_PRESS_SELECT')}
      rightTextStyle={count === 0 && styles.empty}
      borderBottom
      disabled={disabled}
      onPress={open}
      style={styles.row}
    />
  );
};

const styles = StyleSheet.create({ row: { paddingRight: wx(8) }, empty: { color: color.text.lightGray } });
