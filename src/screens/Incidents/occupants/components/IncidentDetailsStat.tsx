/*
 * Sums up an incident at the top of an occupant's page: title, declarer, the facts so far, then
 * type, area and status as bubbles, and the comment last. The facts depend on the newest history
 * entry: a solved incident gets a line with that entry's date, and the note on visibility shows
 * only while the report is the last thing that happened and the status is still to be validated. A
 * missing type or area name reads '?'.
 */
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTextLink } from '~/components/PvTextLink';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo, useUser } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { getServerPictoValue, getServerStringValue } from '~/server/serverStrings';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { IncidentHeader } from '../../components/IncidentHeader';
import { IncidentBubble, renderIncidentStatus } from '../../components/incidentBubbles';
import { type Incident, IncidentStatus } from '../../incident';
import { getLocation } from '../../incidentDisplayHelpers';
import { IncidentLockVisible } from './IncidentLockVisible';

/**
 * Both the declarer and the wing may arrive later than the incident, so the block must make sense
 * without them; lacking a wing, the location stands alone.
 */
interface IncidentDetailsStatProps {
  incident: Incident;
  declarer?: UserDocument;
  /** The declarer's part of the building. */
  wing?: string;
}

/**
 * These numbers do two jobs: they are compared with the `title` of a history entry, and they
 * complete the translation key in `say`. Changing one changes both.
 */
const [reported, solved] = [2, 8];

/** What, where, by whom and how far, in an occupant's words. */
export const IncidentDetailsStat = ({ incident, declarer, wing }: IncidentDetailsStatProps) => {
  const { _id: userId } = useUser();
  const { condoId, createdAt, state, info = {}, history = [] } = incident;
  const { fullName } = useCondo(condoId);
  // Takes the first entry for the newest, so the history must come in that order. With an empty
  // history this is undefined and the whole block of facts is left out, building and location
  // included.
  const [latest] = history;
  // For example, `say(solved, latest.date)` reads the text INCIDENT_HISTORIC_TITLE_8 and puts the
  // date in words after it. The line for the report uses the incident's `createdAt` instead, since
  // the newest entry may be a later one.
  const say = (kind: number, date?: Date) =>
    `${t(`INCIDENT_HISTORIC_TITLE_${kind}`)} ${getLocalDate(date, DateFormat.DATE_WITH_TXT, t('THE'))}`;
  return (
    <View style={styles.block}>
      <PvTextLink text={info.title ?? ''} style={gStyles.text.bold20} />
      <View style={styles.declarer}>
        <PvUserAvatar xsmall forUser={declarer} />
        <PvText title={getUserName(declarer, declarer?._id === userId)} style={gStyles.text.regular14} />
      </View>
      {latest && (
        <View style={styles.facts}>
          {latest.title === solved && <IncidentHeader icon="tickGreen" text={say(solved, latest.date)} />}
          <IncidentHeader icon="calendar" text={say(reported, createdAt)} />
          {info.location ? (
            <IncidentHeader icon="location" text={wing ? getLocation(wing, info.location) : info.location} />
          ) : null}
          <IncidentHeader icon="building" text={fullName ?? ''} />
          {latest.title === reported && state?.status === IncidentStatus.ToValidate && (
            <IncidentLockVisible marginTop={8} />
          )}
        </View>
      )}
      <View style={styles.bubbles}>
        {[['incidentDetails', info.type ?? ''] as const, ['incidentArea', info.zone ?? ''] as const].map(
          ([table, id]) => (
            <IncidentBubble
              key={table}
              picture={getServerPictoValue(table, id)}
              title={getServerStringValue(table, id) ?? '?'}
            />
          ),
        )}
        {renderIncidentStatus(state?.status)}
      </View>
      {info.comment ? <PvText hyperlink title={info.comment} style={gStyles.text.regular16} /> : null}
    </View>
  );
};

/**
 * Declared below the component that uses it, which works because the styles are read only on
 * rendering, after the module has been evaluated.
 */
const styles = StyleSheet.create({
  block: { padding: wx(16) },
  declarer: { flexDirection: 'row', alignItems: 'center', gap: wx(8), marginTop: wx(8) },
  facts: { gap: wx(8), marginTop: wx(16) },
  bubbles: { flexDirection: 'row', marginVertical: wx(24) },
});
