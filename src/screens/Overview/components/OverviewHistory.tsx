import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OverviewDocument } from '../overviewDocument';
import { getRecentActivity } from '../overviewRules';
import { ActivityItem } from './ActivityItem';
import { Panel } from './Panel';
import { PanelRow } from './PanelRow';

export const OverviewHistory = ({ overview }: { overview: OverviewDocument }) => {
  const entries = getRecentActivity(overview);
  return (
    <Panel label={t('HISTORY_MANAGER_FEED_TITLE')} sectionTestID="recent-activity-section">
      {entries.length === 0 ? (
        <View style={styles.empty}>
          <PvText title={t('NO_ACTIVITY_TITLE')} style={gStyles.text.regular14} />
          <PvText title={t('NO_ACTIVITY_SUBTITLE')} style={gStyles.text.gray14} />
        </View>
      ) : (
        <>
          {entries.map((entry) => (
            <RowBoundary key={entry._id}>{() => <ActivityItem item={entry} />}</RowBoundary>
          ))}
          <PanelRow hideBorder onPress={() => pushScreen({ screen: 'overview.history' })}>
            <PvText title={t('SEE_FULL_HISTORY')} style={gStyles.text.regular14} />
          </PanelRow>
        </>
      )}
    </Panel>
  );
};

const styles = StyleSheet.create({ empty: { gap: wx(4), padding: wx(16) } });
