/*
 * Shows occupants the incidents of the selected building, with a search, a filter by kind and, for
 * those allowed, a button to report one. The feed is drawn only once the filter has stopped
 * waiting, so it doesn't first load a list the filter would change. An empty feed reads
 * differently with a filter than without: 'no result' in the first case, 'no incidents' in the
 * second.
 */
import { useState } from 'react';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission } from '~/core/buildings';
import { cleanSearchText } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { getServerPictoValue, getServerStringValue } from '~/server/serverStrings';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { IncidentFeed } from '../components/IncidentFeed';
import { getDetailOptions } from '../detailFilter';
import type { Incident } from '../incident';
import { incidentOffers } from '../incidentService';
import { createAndOpenIncident } from '../reporting/incidentCreation';
import { useDetailFilter } from '../useDetailFilter';
import { IncidentListItem } from './components/IncidentListItem';

/**
 * Stands outside the component, so the feed gets the same function on each render. An incident
 * without a known type or area is still listed, with '?' in place of the name.
 */
const renderIncident = (incident: Incident) => {
  const { type = '', zone } = incident.info ?? {};
  return (
    <IncidentListItem
      data={incident}
      incidentTypeLabel={getServerStringValue('incidentDetails', type) ?? '?'}
      incidentTypePicto={getServerPictoValue('incidentDetails', type)}
      incidentZone={getServerStringValue('incidentArea', zone) ?? '?'}
    />
  );
};

/** What an occupant knows to be broken in the building. */
export const IncidentScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSee = usePermission('incident.see');
  const canDeclare = usePermission('incident.declare');
  const canWrite = usePermission('messenger.writeToManager');
  const [searchText, setSearchText] = useState('');
  // Without a selected building there is nothing to ask the server, and the filter has no options.
  const filter = useDetailFilter(condoId, async () =>
    getDetailOptions(condoId ? await incidentOffers.getDetails(condoId) : [], ({ _id }) => _id),
  );

  // Reporting needs a building and three permissions, the one to write to managers included. The
  // button and the feed's own offer both hang on this, so they can't disagree.
  const mayReport = Boolean(condoId) && canSee && canDeclare && canWrite;
  // The empty string only satisfies the type: `report` is handed out just when `mayReport` holds,
  // and that requires a building.
  const report = () => createAndOpenIncident(condoId ?? '');
  usePictureButtons(setButtons, [mayReport && { value: 'add', 'aria-label': t('REPORT_INCIDENT'), onPress: report }]);

  // Has to stay below the hooks, which React must meet in the same order on each render, whether
  // or not the permission changes.
  if (!canSee) return <PvRestrictedAccess />;
  return (
    <PvPageContent>
      <PvFilterLine
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={(text) => setSearchText(cleanSearchText(text))}
        icons={[filter.icon]}
      />
      {filter.isWaiting ? (
        <PvSpinner visible />
      ) : (
        <IncidentFeed
          subscription="incidents-feed"
          condoId={condoId}
          searchText={searchText}
          detailIds={filter.detailIds}
          noDataText={
            filter.detailIds
              ? { title: t('NO_BREAK_RESULT') }
              : { title: t('NO_INCIDENTS_MESSAGE'), subtitle: t('NO_INCIDENTS_MESSAGE_SUB') }
          }
          noFilterResultsText={t('NO_BREAK_RESULT')}
          onReport={mayReport ? report : undefined}
          renderIncident={renderIncident}
        />
      )}
    </PvPageContent>
  );
};
