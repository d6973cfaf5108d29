import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { isIncidentIcon, isRawUrl } from '~/core/files';
import { getServerPictoValue, getServerStringValue } from '~/server/serverStrings';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { IncidentStatus } from '../incident';

interface IncidentBubbleProps {
  /** A built-in picture, or the address of one. */
  picture?: string;
  title: string;
  onPress?: () => void;
  selected?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A sign on a disc with its name below, as wide as its place in a row. */
export const IncidentBubble = ({ picture, title, onPress, selected, style }: IncidentBubbleProps) => {
  const drawing = (
    <>
      <View style={[styles.ring, selected && styles.selected]}>
        <View style={[styles.disc, styles.filled]}>
          <PvImage
            name={picture}
            isRawUrl={isRawUrl(picture)}
            size={wx(24)}
            color={isRawUrl(picture) && !isIncidentIcon(picture) ? undefined : color.text.whiteText}
          />
        </View>
      </View>
      <PvText title={title} style={styles.title} />
    </>
  );
  if (!onPress) return <View style={[styles.column, style]}>{drawing}</View>;
  return (
    <PvTouchable onPress={onPress} aria-label={title} aria-selected={selected} style={[styles.column, style]}>
      {drawing}
    </PvTouchable>
  );
};

export const renderIncidentType = (typeId = '', onPress?: () => void) => (
  <IncidentBubble
    picture={getServerPictoValue('incidentDetails', typeId) || 'details-10'}
    title={getServerStringValue('incidentDetails', typeId) ?? t('AUTRE')}
    onPress={onPress}
  />
);

const renderFromTable = (table: string, id: string, onPress?: () => void) => (
  <IncidentBubble
    picture={getServerPictoValue(table, id)}
    title={getServerStringValue(table, id) ?? ''}
    onPress={onPress}
  />
);

export const renderIncidentZone = (zoneId = '', onPress?: () => void) =>
  renderFromTable('incidentArea', zoneId, onPress);

export const renderIncidentPriority = (priorityId = '', onPress?: () => void) =>
  renderFromTable('incidentPriority', priorityId, onPress);

const statusLooks: Partial<Record<number, { tone: string; title: string }>> = {
  [IncidentStatus.ToValidate]: { tone: color.status.red, title: 'PENDING' },
  [IncidentStatus.OnGoing]: { tone: color.status.yellow, title: 'INCIDENT_ON_GOING' },
  [IncidentStatus.Solved]: { tone: color.status.green, title: 'SOLVED' },
  [IncidentStatus.NotValidated]: { tone: color.status.red, title: 'NOT_VALIDATED' },
};

export const renderIncidentStatus = (status?: IncidentStatus) => {
  const { tone, title } = statusLooks[status ?? -1] ?? { tone: color.background.white, title: 'STATUS' };
  return (
    <View style={styles.column}>
      <View style={styles.ring}>
        <View style={[styles.disc, styles.raised]}>
          <View style={[styles.halo, { backgroundColor: `${tone}30` }]}>
            <View style={[styles.dot, { backgroundColor: tone }]} />
          </View>
        </View>
      </View>
      <PvText title={t(title)} style={styles.title} />
    </View>
  );
};

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', paddingHorizontal: wx(4) },
  ring: { padding: 4, borderRadius: wx(40) },
  selected: { backgroundColor: color.status.red },
  disc: { width: wx(40), height: wx(40), alignItems: 'center', justifyContent: 'center', borderRadius: wx(20) },
  filled: { backgroundColor: color.customColor.brand },
  raised: { ...gStyles.utils.borderShadow, backgroundColor: color.background.white },
  halo: { width: wx(28), height: wx(28), alignItems: 'center', justifyContent: 'center', borderRadius: wx(14) },
  dot: { width: wx(16), height: wx(16), borderRadius: wx(8) },
  title: { ...gStyles.text.regular12, ...gStyles.text.center, paddingTop: wx(4) },
});
