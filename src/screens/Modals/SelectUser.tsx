/*
 * Gathers the participants of a booking on two tabs, one for people of the building and one for
 * external guests. Each tab starts from what was passed in and reports its list here, where both
 * are held together. The button can thus count them and hand them over at once, whichever tab is
 * in front.
 */
import { useState } from 'react';
import { type ExternalParticipant, ExternalParticipantForm } from '~/components/ExternalParticipantForm';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { UsersSelector } from '~/components/UsersSelector';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { t } from '~/translations';

interface SelectUserProps extends Pick<ScreenProps, 'setButtons'> {
  selectedUsersIds?: readonly string[];
  invitedUsers?: readonly ExternalParticipant[];
  filterCriteria?: object;
  /** Closes the screen. */
  onDone: (userIds: readonly string[], externalParticipants: readonly ExternalParticipant[]) => void;
}

/** Chooses who takes part in a booking: people of the selected building, and others. */
const SelectUser = ({
  selectedUsersIds = [],
  invitedUsers = [],
  filterCriteria,
  onDone,
  setButtons,
}: SelectUserProps) => {
  const { id: condoId } = useCondo();
  // Both lists start from the props and then change only through the tabs, which get the props and
  // not these states. Pressing the button before a tab has reported anything gives back what came
  // in.
  const [userIds, setUserIds] = useState(selectedUsersIds);
  const [externals, setExternals] = useState(invitedUsers);
  const count = userIds.length + externals.length;
  // Two users and one guest add "(3)" to the label. With nobody chosen the button stays enabled,
  // so an empty choice can be handed over too.
  useDoneButton(setButtons, () => onDone(userIds, externals), {
    value: count > 0 ? `${t('INVITE')} (${count})` : t('CONFIRM'),
  });
  return (
    <PvPageContent>
      <PvScrollableTabBarView noBorder>
        <TabPage tabLabel={t('PARTICIPANTS')}>
          <UsersSelector
            condoId={condoId}
            filterCriteria={filterCriteria}
            selectedUsersIds={selectedUsersIds}
            onSelectedItemsChange={setUserIds}
          />
        </TabPage>
        <TabPage tabLabel={t('EXTERNAL')}>
          <ExternalParticipantForm participants={invitedUsers} onListChange={setExternals} />
        </TabPage>
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};
export default SelectUser;
