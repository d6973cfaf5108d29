import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission } from '~/core/buildings';
import { addReport } from '~/core/reports';
import { navigateToTab, pushScreen } from '~/navigation/operations';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OverviewHistory } from './components/OverviewHistory';
import { OverviewIncidents } from './components/OverviewIncidents';
import { OverviewInformation } from './components/OverviewInformation';
import { OverviewPanel } from './components/OverviewPanel';

const openWaitingBookings = () => {
  const filtereOptions = { dateFilter: 'future' as const, statuses: ['pending'] };
  return pushScreen({ screen: 'reservations.reservationsList', passProps: { filtereOptions } });
};

/** The managers' home: what waits for them in a building or in all, and what happened there. */
const OverviewScreen = () => {
  const { id: condoId } = useCondo();
  const publication = usePublication(condoId !== undefined && 'overview', condoId);
  const overview = useOneFromCollection('overview', condoId ?? 'all');
  const canAcceptOccupants = usePermission('requestRouting.validAwaitingOccupant');
  useEffect(() => addReport('Overview - Module displayed'), []);

  return (
    <PvPageContent border style={gStyles.utils.grayBackgroundFlex}>
      <Loaded from={{ ...publication, data: overview }} empty={<PvSpinner visible />}>
        {(known) => (
          <ScrollView contentContainerStyle={styles.content}>
            <OverviewIncidents overview={known} />
            <OverviewPanel
              sectionTestID="messages-section"
              permission="messenger.seeAllMsgEnterprise"
              unreadCounter={known.unreadMessages}
              labelText={t('MESSENGER_MANAGER_FEED_TITLE')}
              countTextSingle={t('MESSENGER_MANAGER_FEED_MESSAGE')}
              countTextPlural={t('MESSENGER_MANAGER_FEED_MESSAGES')}
              icon="mailThird"
              openPanelDetail={() => navigateToTab({ screen: 'messenger.index' })}
            />
            {canAcceptOccupants && (
              <OverviewPanel
                sectionTestID="occupants-section"
                permission="trombi.see"
                unreadCounter={known.pendingUsers}
                labelText={t('OCCUPANT_MANAGER_FEED_TITLE')}
                countTextSingle={t('OCCUPANT_MANAGER_FEED_MESSAGE')}
                countTextPlural={t('OCCUPANT_MANAGER_FEED_MESSAGES')}
                icon="user"
                openPanelDetail={() => navigateToTab({ screen: 'trombi.managerIndex', passProps: { selectedTab: 1 } })}
              />
            )}
            <OverviewPanel
              sectionTestID="reservation-section"
              permission="reservation.see"
              unreadCounter={known.reservationToValidate}
              labelText={t('RESERVATION_MANAGER_FEED_TITLE')}
              countTextSingle={t('RESERVATION_MANAGER_FEED_MESSAGE')}
              countTextPlural={t('RESERVATION_MANAGER_FEED_MESSAGES')}
              icon="calendar"
              openPanelDetail={openWaitingBookings}
            />
            <OverviewInformation overview={known} />
            <OverviewHistory overview={known} />
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default OverviewScreen;

const styles = StyleSheet.create({ content: { paddingBottom: wx(72) } });
