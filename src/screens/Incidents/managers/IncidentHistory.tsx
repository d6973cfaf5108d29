import { ScrollView, StyleSheet } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { RowBoundary } from '~/components/RowBoundary';
import { toCondoClock } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { pushScreen } from '~/navigation/operations';
import { useOneFromCollection, useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { HistoryCard } from '../components/HistoryCard';
import { IncidentHeader } from '../components/IncidentHeader';
import { describeIntervention, getManagerMessages } from '../historyRules';
import type { Incident, IncidentHistoryEntry } from '../incident';

/** The kinds that are about a person: two of reports, and what an occupant wrote. */
const personalKinds = [2, 3, 12];

/** All that happened to an incident, for managers. */
const IncidentHistory = ({ incident: { _id: incidentId } }: { incident: Pick<Incident, '_id'> }) => {
  const incident = useOneFromCollection('incidents', incidentId);
  const users = useRawCollection('users');
  if (!incident) return <PvSpinner visible />;

  const renderPerson = (user?: UserDocument) => (
    <PvTouchable
      disabled={!user}
      onPress={() => user && pushScreen({ screen: 'incidents.declarerDetail', passProps: { user, incident } })}
      style={styles.person}
    >
      <PvUserAvatar xsmall disableContactBtn forUser={user} />
      <PvText title={getUserName(user)} numberOfLines={1} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
      {user && <PvImage name="chevron" size={wx(24)} />}
    </PvTouchable>
  );
  const getDetails = (entry: IncidentHistoryEntry) => {
    if (personalKinds.includes(entry.title)) return renderPerson(users[entry.userId ?? '']);
    const intervention = { ...entry, plannedDate: entry.date_interv, isCancelled: entry.detailsIsDate };
    const lines = describeIntervention(intervention, (date) => toCondoClock(date, incident.condoId));
    return lines.length > 0 ? lines.map((line) => <IncidentHeader key={line.icon} {...line} />) : null;
  };

  const { history = [] } = incident;
  if (history.length === 0) return <PvEmptyData title={t('NO_BREAK_RESULT')} />;
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={gStyles.pv8}>
        {history.map((entry, place) => (
          // Each new entry comes on top.
          <RowBoundary key={history.length - place}>
            {() => (
              <HistoryCard
                title={t(`INCIDENT_HISTORIC_TITLE_${entry.title}`)}
                date={entry.date}
                messages={getManagerMessages(entry, incident)}
              >
                {getDetails(entry)}
              </HistoryCard>
            )}
          </RowBoundary>
        ))}
      </ScrollView>
    </PvPageContent>
  );
};
export default IncidentHistory;

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44, marginVertical: wx(-4) },
});
