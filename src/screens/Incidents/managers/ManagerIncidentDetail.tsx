import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { useCondo } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { getTextForLang } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection } from '~/server/meteor';
import { getServerStringValue } from '~/server/serverStrings';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type Incident, IncidentStatus } from '../incident';
import { incidentTitleFromStatus } from '../incidentDisplayHelpers';
import { getIncidentFiles, getRating, getZoneInfo } from '../incidentRules';
import { incidentOffers } from '../incidentService';
import { IncidentActionButtons } from './components/IncidentActionButtons';
import { IncidentAssignee } from './components/IncidentAssignee';
import { InfoRow } from './components/InfoRow';

const statuses = {
  [IncidentStatus.ToValidate]: { label: 'TO_VALIDATE', color: color.status.red },
  [IncidentStatus.OnGoing]: { label: 'TO_PROCESS', color: color.status.yellow },
  [IncidentStatus.Solved]: { label: 'SOLVED', color: color.status.green },
  [IncidentStatus.NotValidated]: { label: 'NOT_VALIDATED', color: color.status.red },
} as const;

interface ManagerIncidentDetailProps extends Pick<ScreenProps, 'setNavTitle'> {
  incident: Incident;
}

/** An incident for its managers, who decide from here what happens next. */
export const ManagerIncidentDetail = ({ incident, setNavTitle }: ManagerIncidentDetailProps) => {
  const { condoId = '', createdAt, declarer, info = {}, state, forGmao } = incident;
  const condo = useCondo(condoId);
  const user = useOneFromCollection('users', declarer?.userId ?? '');
  const { data: places = [] } = useLoadable(
    () => incidentOffers.getPlaces(condoId, condo.type ?? undefined),
    [condoId, condo.type],
  );
  useEffect(() => setNavTitle(incidentTitleFromStatus(state?.status)), [state?.status]);

  const place = places.find(({ defaultPlace }) => defaultPlace === info.place);
  const placeLabel = getTextForLang({ ...place }, 'value-');
  const files = getIncidentFiles(incident);
  const status = state?.status === undefined ? undefined : statuses[state.status];
  const asksForConsent = !forGmao && user?.role === 'occupant' && condo.type === 'etudiante';
  const openDeclarer = () =>
    pushScreen({
      screen: 'incidents.declarerDetail',
      passProps: { user, incident, phone: declarer?.phone },
    });
  return (
    <PvPageContent border>
      <ScrollView>
        <View style={styles.words}>
          <PvText hyperlink title={info.title} style={gStyles.text.bold18} />
          {info.comment ? <PvText hyperlink title={info.comment} style={gStyles.text.regular14} /> : null}
        </View>
        {files.length > 0 && <PvViewAttachmentCarousel hideFileName attachments={files} section="incident" />}

        <PvHeader title={t('SUMMARY')} />
        <InfoRow label={t('TYPE')}>{getServerStringValue('incidentDetails', info.type) ?? '?'}</InfoRow>
        <InfoRow label={t('BUILDING')}>{condo.name ?? ''}</InfoRow>
        {placeLabel ? <InfoRow label={t('PLACE')}>{placeLabel}</InfoRow> : null}
        <InfoRow label={t('ZONE')}>{getZoneInfo(incident, user?.condosProfile?.[condoId]?.porte)}</InfoRow>
        <InfoRow label={t('PRIORITY')}>{getServerStringValue('incidentPriority', info.priority) ?? '?'}</InfoRow>
        {status && (
          <InfoRow label={t('STATUS')}>
            <PvStatus
              fill
              text={t(status.label)}
              color={status.color}
              containerStyle={gStyles.utils.alignSelfCenter}
              textStyle={styles.status}
            />
          </InfoRow>
        )}
        <InfoRow label={t('DATE')}>{getLocalDate(createdAt, DateFormat.DATE)}</InfoRow>
        {asksForConsent && (
          <InfoRow label={t('INCIDENTS__INTERVENTION_CONSENT')}>{t(info.interventionConsent ? 'YES' : 'NO')}</InfoRow>
        )}
        <IncidentAssignee incident={incident} />

        <PvHeader title={t('DECLARANT')} />
        <PvArrowContainer borderTop paddingHorizontal={16} onPress={user && openDeclarer}>
          <PvUserAvatar medium loadingIndicator forUser={user} />
          <PvText title={getUserName(user)} numberOfLines={1} style={styles.name} />
        </PvArrowContainer>
        <PvArrowContainer
          paddingHorizontal={16}
          onPress={() => pushScreen({ screen: 'incidents.managerHistory', passProps: { incident } })}
        >
          <PvText title={t('HISTORY')} style={gStyles.text.regular14} />
        </PvArrowContainer>
        <IncidentActionButtons incident={incident} />
        {state?.status === IncidentStatus.Solved && (
          <PvArrowContainer
            borderTop
            paddingHorizontal={16}
            aria-label={t('FEEDBACK')}
            onPress={() => pushScreen({ screen: 'incidents.feedback', passProps: { incident } })}
          >
            <PvStarsRate disabled size={40} rating={getRating(incident)} />
            <PvText title={`(${incident.eval?.length ?? 0})`} style={styles.name} />
          </PvArrowContainer>
        )}
      </ScrollView>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  words: { gap: wx(8), padding: wx(16) },
  status: { textTransform: 'uppercase' },
  name: { ...gStyles.text.regular14, flexShrink: 1, marginLeft: wx(8) },
});
