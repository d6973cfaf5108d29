import { navigateToTab, popToRoot, pushScreen, pushScreenFromTab } from '~/navigation/operations';
import { hasKioskMap } from '~/navigation/shortcuts/MenuShortcutsData';
import type { ResourceFilterCriteria } from '~/screens/Booking';

interface Destination {
  /** Opens this booking; nothing else counts then. */
  reservationId?: string;
  /** What to look for, to book something new. */
  filterCriteria?: ResourceFilterCriteria;
  selectedFloorKey?: number;
  /** Stays in the tab, and comes back to its screen. */
  pushOnCurrentStack?: boolean;
  /** False: nothing of it stands on a plan. */
  startOnMap?: boolean;
  title?: string;
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Opens a booking, or the search for a new one where the building has it. */
export const goToReservation = async ({
  reservationId,
  filterCriteria,
  selectedFloorKey,
  pushOnCurrentStack,
  startOnMap,
  title,
}: Destination) => {
  const tab = 'reservations.index';
  if (reservationId) {
    await pushScreenFromTab({ tab, screen: 'reservations.details', screenProps: { reservationId } });
  } else if (hasKioskMap() && startOnMap !== false) {
    await popToRoot();
    // The map reads where to begin only when it is opened anew.
    await navigateToTab({ screen: 'empty' });
    await nextFrame();
    await nextFrame();
    await navigateToTab({ screen: 'floorMap.index', passProps: { filterCriteria, selectedFloorKey } });
  } else if (pushOnCurrentStack) {
    const passProps = {
      filterCriteria,
      selectedFloorKey: selectedFloorKey ?? 0,
      initialViewMode: startOnMap ? ('MAP' as const) : ('LIST' as const),
    };
    await pushScreen({ screen: 'reservations.newBooking', title, passProps });
  } else {
    const screenProps = { filterCriteria, selectedFloorKey, initialViewMode: 'MAP' as const };
    await pushScreenFromTab({ tab, screen: 'reservations.newBooking', screenProps });
  }
};
