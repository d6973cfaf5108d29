/*
 * Picks the messenger by role and permissions: managers get the management's tabs, occupants their
 * own list, and the rest a notice of restricted access.
 */
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission, useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { ManagerMessengerScreen } from './ManagerMessengerScreen';
import { MessengerScreen } from './MessengerScreen';

/** The conversations as the user's role has them. */
const MessengerScreenSelector = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { role } = useUser();
  const seesManagement = usePermission('messenger.seeAllMsgEnterprise');
  const writesToManagers = usePermission('messenger.writeToManager');
  const writesToOccupants = usePermission('messenger.writeToResident');

  // A role that is neither of the two, an unset one included, shows the spinner, so nobody is
  // refused before the role is known.
  if (role !== 'manager' && role !== 'occupant') return <PvSpinner visible />;
  if (role === 'manager' && seesManagement) return <ManagerMessengerScreen setButtons={setButtons} />;
  // One of the two rights is enough here; `MessengerScreen` sorts out which.
  if (role === 'occupant' && (writesToManagers || writesToOccupants))
    return <MessengerScreen setButtons={setButtons} />;
  return <PvRestrictedAccess setButtons={setButtons} />;
};
export default MessengerScreenSelector;
