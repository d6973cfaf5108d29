/*
 * Loads a guest by id and shows their profile and visits on two tabs, with buttons to edit the
 * guest and to invite them again. GuestDetailScreen deals with loading and with a guest who isn't
 * found. GuestPage is rendered once there is a guest, so its hooks and its edit button can rely on
 * one.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { Tabs } from '~/components/PvScrollableTabBarView';
import { useCondo } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import { type NewGuestFragment, useGetGuestNewQuery, useGetGuestSettingsQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { hasErrorCode } from '~/server/graphql';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GuestDetailTab } from './components/GuestDetailTab';
import { GuestHeader } from './components/GuestHeader';
import { VisitListTab } from './components/VisitListTab';
import { inviteGuest, openGuestForm } from './guestHelpers';

type Chrome = Pick<ScreenProps, 'setButtons'>;

const GuestPage = ({ guest, setButtons }: Chrome & { guest: NewGuestFragment }) => {
  // The profile tab renders before these settings arrive, so its config can be undefined at first.
  const { data: settings } = useGetGuestSettingsQuery({ variables: { condoId: useCondo().id ?? '' } });
  const [activePage, setActivePage] = useState(0);
  // Kept here and not in the visits tab, which is unmounted while the profile shows. The chosen
  // day thus survives a change of tab.
  const [selectedDay, setSelectedDay] = useState(() => getBuildingDay());
  usePictureButtons(setButtons, [
    { value: 'edit', 'aria-label': t('GUEST__EDIT_GUEST'), onPress: () => openGuestForm({ guest, stepCount: 1 }) },
  ]);
  // Shared by both tabs: the profile puts it inside its own ScrollView, while the visits tab
  // receives it as a prop.
  const header = (
    <>
      <GuestHeader guest={guest} />
      <Tabs titles={[t('GUEST__PROFILE_DETAILS'), t('VISITS')]} activePage={activePage} onChange={setActivePage} />
    </>
  );
  return (
    <PvPageContent border style={styles.page}>
      {activePage === 0 ? (
        <ScrollView style={gStyles.utils.flex1}>
          {header}
          <GuestDetailTab guest={guest} config={settings?.query?.guestFields} />
        </ScrollView>
      ) : (
        <VisitListTab {...{ selectedDay, setSelectedDay, header }} guestId={guest._id} />
      )}
      <PvButton title={t('VM__NEW_INVITATION')} onPress={() => void inviteGuest(guest)} style={styles.button} />
    </PvPageContent>
  );
};

/** A saved guest, with their visits. */
const GuestDetailScreen = ({ guestId, setButtons }: Chrome & { guestId: string }) => {
  const condoId = useCondo().id ?? '';
  // Cached data can show at once while the request still goes out, so a guest seen before appears
  // quickly and is then brought up to date.
  const query = useGetGuestNewQuery({ variables: { id: guestId, condoId }, fetchPolicy: 'cache-and-network' });
  // Checked ahead of Loaded, so that this error leads to the not-found page. An answer without a
  // guest ends on the same page below.
  if (hasErrorCode(query.error, 'NOT_FOUND')) return <Pv404NotFound setButtons={setButtons} />;
  return (
    <Loaded from={query}>
      {({ getGuestNew: guest }) =>
        guest ? <GuestPage {...{ guest, setButtons }} /> : <Pv404NotFound setButtons={setButtons} />
      }
    </Loaded>
  );
};
export default GuestDetailScreen;

const styles = StyleSheet.create({
  page: { backgroundColor: color.background.white },
  button: { marginHorizontal: wx(16), marginVertical: wx(8) },
});
