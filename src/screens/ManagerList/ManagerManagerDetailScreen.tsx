/*
 * Shows one manager, with a way to the buildings that this manager and the user have in common.
 * The page reads the record from the users collection while the publication reports how loading
 * goes. From the button the path runs through a modal list of shared buildings to a building's own
 * modal, which gets the function that removes the manager there.
 */
import { ActionButton } from '~/components/ActionButton';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { checkUserHasRight, useUser } from '~/core/buildings';
import { popScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { removeManager } from '~/server/managerService';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { t } from '~/translations';
import { PersonPage } from './components/PersonPage';
import { getCondoListProps } from './personRules';

interface ManagerDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  userId: string;
}

/** A manager's page for the other managers. */
const ManagerManagerDetailScreen = ({ userId, componentId, setButtons }: ManagerDetailProps) => {
  const details = usePublication('managerSide-manager-details', userId);
  const user = useOneFromCollection('users', userId);
  const me = useUser();
  // With a, b and c for the manager and b, c and d for the user, this gives b and c. A missing
  // record or list gives none.
  const sharedIds = user?.condos?.filter((condoId) => me.condos?.includes(condoId)) ?? [];
  // The count still includes the building being removed, so 1 means that it was the last one
  // shared. The page closes first then, and onGone runs after that; with 2, the page stays.
  const removeFromCondo = (condoId: string, onGone: () => unknown) =>
    removeManager(userId, condoId, async () => {
      // Then they have no building in common any more.
      if (sharedIds.length <= 1) await popScreen(componentId);
      await onGone();
    });
  // A null choice opens nothing. The right to remove is checked for the chosen building, not the
  // current one.
  const openCondo = (condoId: string | null) =>
    condoId &&
    showModal({
      screen: 'profile.buildingList',
      passProps: {
        forUser: user,
        forCondo: condoId,
        canRemoveFromCondo: checkUserHasRight('managerList.deleteCondoManager', me._id, condoId),
        removeFromCondo: (onGone: () => unknown) => removeFromCondo(condoId, onGone),
      },
    });
  const selectCondo = () =>
    showModal({
      screen: 'modal.condoList',
      title: t('BUILDING'),
      passProps: getCondoListProps(sharedIds, openCondo),
    });
  // A record without emails is passed on as no data, so the page isn't drawn from it.
  return (
    <Loaded
      from={{ ...details, data: user?.emails ? user : undefined }}
      empty={<Pv404NotFound setButtons={setButtons} />}
    >
      {(known) => (
        <PersonPage user={known} xlarge canEdit setButtons={setButtons}>
          <ActionButton icon="building" title={t('BUILDING')} paddingHorizontal={16} onPress={selectCondo} />
        </PersonPage>
      )}
    </Loaded>
  );
};
export default ManagerManagerDetailScreen;
