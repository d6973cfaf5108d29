import { useRef, useState } from 'react';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { getBuildingDay, toISOShortDate } from '~/core/dates';
import type { NewGuestFragment } from '~/graphql';
import { pushScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { VisitListTab } from './components/VisitListTab';
import GuestListTab from './GuestListTab';
import { inviteGuest } from './guestHelpers';

interface GuestManagementScreenProps extends Pick<ScreenProps, 'setButtons'> {
  /** The first day of the visits, on the phone's calendar; without it, today in the building. */
  currentDate?: Date | number;
}

const openProfile = ({ _id: guestId }: NewGuestFragment) =>
  void pushScreen({ screen: 'guest.guestProfile', passProps: { guestId } });

/** Whom the people of the building expect, and whom they have invited before. */
const GuestManagementScreen = ({ currentDate, setButtons }: GuestManagementScreenProps) => {
  const [selectedDay, setSelectedDay] = useState(() =>
    currentDate ? toISOShortDate(new Date(currentDate)) : getBuildingDay(),
  );
  const sheet = useRef<{ showSelector(): void }>(null);
  const chooseGuest = () => sheet.current?.showSelector();
  usePictureButtons(setButtons, [{ value: 'add', 'aria-label': t('GUEST__ADD'), onPress: chooseGuest }]);

  const inviteAgain = () =>
    showModal({ screen: 'guest.guestList', passProps: { onSelect: (guest) => void inviteGuest(guest) } });
  return (
    <>
      <PvScrollableTabBarView locked>
        <VisitListTab
          tabLabel={t('VISITS')}
          selectedDay={selectedDay}
          setSelectedDay={setSelectedDay}
          onInviteGuest={chooseGuest}
        />
        <GuestListTab tabLabel={t('GUEST__SAVED_GUESTS')} onSelect={openProfile} />
      </PvScrollableTabBarView>
      <DovraActionSheet
        ref={sheet}
        title={t('GUEST__ADD')}
        actions={[
          { label: t('GUEST__EXISTING'), action: inviteAgain },
          { label: t('GUEST__FIRST_TIME'), action: () => void inviteGuest() },
        ]}
      />
    </>
  );
};
export default GuestManagementScreen;
