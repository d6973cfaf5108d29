import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PageDots, Pages } from '~/components/Pages';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { Condo, useCondo, useCondoColors, usePermission } from '~/core/buildings';
import { cleanSearchText, decapitalize } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { getServerStringValue } from '~/server/serverStrings';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { IncidentFeed } from '../components/IncidentFeed';
import { getDetailOptions } from '../detailFilter';
import type { Incident } from '../incident';
import { columnsLabel, getBoardColumn } from '../incidentDisplayHelpers';
import { incidentOffers } from '../incidentService';
import { createAndOpenIncident } from '../reporting/incidentCreation';
import { useDetailFilter } from '../useDetailFilter';
import { ManagerIncidentItem } from './components/ManagerIncidentItem';

const renderIncident = (incident: Incident) => {
  const { type, zone, priority } = incident.info ?? {};
  return (
    <ManagerIncidentItem
      incident={incident}
      incidentType={getServerStringValue('incidentDetails', type) ?? '?'}
      incidentZone={getServerStringValue('incidentArea', zone) ?? '?'}
      priority={getServerStringValue('incidentPriority', priority) ?? '?'}
      condoName={Condo.get(incident.condoId).fullName ?? ''}
    />
  );
};

export interface ManagerIncidentProps extends Pick<ScreenProps, 'setButtons'> {
  /** The column to begin with: "validate", "on_going" or "private". */
  page?: string;
}

/** The managers' board: what waits, is being repaired, is done, and was refused. */
export const ManagerIncident = ({ page, setButtons }: ManagerIncidentProps) => {
  const { id: condoId } = useCondo();
  const { primary } = useCondoColors();
  const { width } = useWindowDimensions();
  const mayReport = usePermission('incident.autodeclare');
  const firstColumn = getBoardColumn(page);
  const [column, setColumn] = useState(firstColumn);
  const [searchText, setSearchText] = useState('');
  const filter = useDetailFilter(condoId, async () => {
    const details = await incidentOffers.getDetailsForManagers(condoId ?? null);
    return getDetailOptions(details, ({ _id, defaultDetail }) => defaultDetail ?? _id);
  });

  const report = () => createAndOpenIncident(condoId ?? null);
  usePictureButtons(setButtons, [mayReport && { value: 'add', 'aria-label': t('REPORT_INCIDENT'), onPress: report }]);

  const renderColumn = ({ type, title, status, subscription }: (typeof columnsLabel)[number]) => (
    <View style={styles.column}>
      <PvText role="heading" title={type} style={styles.heading} />
      {filter.isWaiting ? (
        <PvSpinner visible />
      ) : (
        <IncidentFeed
          subscription={subscription}
          condoId={condoId}
          searchText={searchText}
          detailIds={filter.detailIds}
          noDataText={{
            title: `${t('INCIDENT_NO')} ${decapitalize(title)}`,
            subtitle: t(`INCIDENT_NO_MESSAGE_${status}`),
          }}
          onReport={mayReport ? report : undefined}
          renderIncident={renderIncident}
        />
      )}
    </View>
  );
  return (
    <PvPageContent>
      <PvFilterLine
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={(text) => setSearchText(cleanSearchText(text))}
        icons={[filter.icon]}
      />
      <Pages
        fillsHeight
        items={columnsLabel}
        width={Math.round(width * 0.9)}
        viewWidth={width}
        initialPage={firstColumn}
        onChange={setColumn}
        renderPage={renderColumn}
      />
      <PageDots count={columnsLabel.length} page={column} activeColor={primary} color={color.inactive} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  column: {
    ...gStyles.border.roundBorderWithShadow,
    flex: 1,
    marginTop: wx(8),
    marginBottom: 4,
    marginHorizontal: wx(4),
    backgroundColor: color.background.white,
  },
  heading: { ...gStyles.border.bottom, ...gStyles.text.bold16, padding: wx(12), textAlign: 'center' },
});
