/*
 * Lists an incident's history for occupants, with an empty page when there is none. Rows are keyed
 * by their distance from the end: three entries have the keys 3, 2 and 1, and a fourth on top gets
 * 4, so the older rows keep theirs and aren't built anew.
 */
import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useOneFromCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { Incident } from '../incident';
import { IncidentDetailsListItem } from './components/IncidentDetailsListItem';
import { useOccupantHistory } from './useOccupantHistory';

/** What happened to an incident, for its occupants. */
const IncidentDetailsHistory = ({ data }: { data: Incident }) => {
  // Prefers the incident in the collection, which follows changes, to the one handed over when the
  // screen was opened.
  const incident = useOneFromCollection('incidents', data._id) ?? data;
  const history = useOccupantHistory(incident);
  return (
    <PvPageContent border>
      <Loaded from={history} empty={<PvEmptyData title={t('NO_BREAK_RESULT')} />}>
        {(entries) => (
          <ScrollView contentContainerStyle={gStyles.pv8}>
            {entries.map((entry, place) => (
              // Each new entry comes on top.
              <IncidentDetailsListItem key={entries.length - place} data={entry} source={incident} />
            ))}
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default IncidentDetailsHistory;
