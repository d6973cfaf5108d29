import type { ReactElement } from 'react';
import type { PvEmptyDataProps } from '~/components/PvEmptyData';
import { PvFeedList } from '~/components/PvFeedList';
import { useOneFromCollection } from '~/server/meteor';
import { t } from '~/translations';
import type { Incident } from '../incident';

interface IncidentRowProps {
  incidentId: string;
  renderIncident: (incident: Incident) => ReactElement;
}

/** Follows its own incident, so that a change draws one row again. */
const IncidentRow = ({ incidentId, renderIncident }: IncidentRowProps) => {
  const incident = useOneFromCollection('incidents', incidentId);
  return incident?.info ? renderIncident(incident) : null;
};

interface IncidentFeedProps extends Pick<IncidentRowProps, 'renderIncident'> {
  subscription: string;
  /** Nothing for all buildings. */
  condoId?: string | null;
  searchText: string;
  detailIds?: string[];
  noDataText: PvEmptyDataProps;
  noFilterResultsText?: string;
  /** Given to who may report an incident. */
  onReport?: () => void;
}

/** A live list of incidents. */
export const IncidentFeed = ({
  subscription,
  condoId,
  searchText,
  detailIds,
  onReport,
  renderIncident,
  ...emptyTexts
}: IncidentFeedProps) => (
  <PvFeedList
    // Another building's incidents take the place of these at once.
    key={condoId}
    autoreload
    preventCleanItems
    subscription={subscription}
    condoId={condoId ?? 'all'}
    pageSize={5}
    filterCriteria={{ searchText: searchText || undefined, incidentDetailIds: detailIds }}
    watchPermissions={['incident.see']}
    watchModule="incidents"
    {...emptyTexts}
    noDataButtonList={onReport && [{ buttonText: t('REPORT_INCIDENT'), onPress: onReport }]}
    renderItem={({ item }) => <IncidentRow incidentId={item.itemId} renderIncident={renderIncident} />}
  />
);
