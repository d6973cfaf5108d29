import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { usePermission } from '~/core/buildings';
import { numberFormat } from '~/core/texts';
import { navigateToTab } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OverviewDocument } from '../overviewDocument';
import { Panel } from './Panel';

interface IncidentEntryProps {
  count?: number;
  title: string;
  ringColor: string;
  /** The column of the managers' board that it leads to. */
  page: 'validate' | 'on_going';
  testID: string;
}

const IncidentEntry = ({ count = 0, title, ringColor, page, testID }: IncidentEntryProps) => (
  <PvTouchable style={styles.entry} onPress={() => navigateToTab({ screen: 'incidents.index', passProps: { page } })}>
    <View style={[styles.ring, { borderColor: ringColor }]}>
      <PvText title={numberFormat(count)} testID={testID} numberOfLines={1} style={gStyles.text.bold16} />
    </View>
    <PvText title={title} style={styles.title} />
  </PvTouchable>
);

export const OverviewIncidents = ({ overview }: { overview: OverviewDocument }) => {
  if (!usePermission('incident.see')) return null;
  return (
    <Panel
      label={t('INCIDENT_MANAGER_FEED_TITLE')}
      sectionTestID="incidents-section"
      onPress={() => navigateToTab({ screen: 'incidents.index' })}
    >
      <View style={styles.entries}>
        <IncidentEntry
          count={overview.incidentsToValidate}
          title={t('LEFT_TO_VALIDATE')}
          ringColor={color.status.red}
          page="validate"
          testID="incidents-to-validate"
        />
        <IncidentEntry
          count={overview.incidentsOngoing}
          title={t('ON_GOING')}
          ringColor={color.status.yellow}
          page="on_going"
          testID="incidents-ongoing"
        />
      </View>
    </Panel>
  );
};

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', paddingHorizontal: wx(16) },
  entry: { flex: 1, alignItems: 'center', gap: wx(8), paddingVertical: wx(16) },
  ring: {
    ...gStyles.utils.flexCenter,
    height: wx(48),
    minWidth: wx(48),
    borderWidth: wx(3),
    borderRadius: wx(24),
    paddingHorizontal: wx(4),
  },
  title: { ...gStyles.text.regular14, textAlign: 'center' },
});
