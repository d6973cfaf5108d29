import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { getRepeatText } from '~/core/recurrence';
import { color, gStyles, wx } from '~/theme';
import { getGuestName, isDeleted } from '../guestHelpers';
import type { VisitDay } from '../visitRules';
import { getDayText, getHostName, getHoursText, label } from '../visitTexts';
import { VisitStatus } from './VisitStatus';

interface VisitListItemProps {
  visit: VisitDay;
  onPress: (visit: VisitDay) => void;
  /** In a guest's own list, where it would be the same in each row. */
  isGuestNameDisabled?: boolean;
}

/** Who comes, when and to whom, and whether they are there. */
export const VisitListItem = ({ visit, onPress, isGuestNameDisabled }: VisitListItemProps) => {
  const repeats = getRepeatText(visit.recurrence);
  return (
    <View style={styles.row}>
      <PvArrowContainer
        hideBorder
        paddingHorizontal={16}
        onPress={isDeleted(visit.guest) ? undefined : () => onPress(visit)}
      >
        <View style={styles.lines}>
          {!isGuestNameDisabled && <PvText title={getGuestName(visit.guest)} style={gStyles.text.bold14} />}
          <IconLine icon="calendar" text={getDayText(visit)} />
          <IconLine icon="clock" text={getHoursText(visit)} />
          {repeats ? <IconLine icon="recurring" text={repeats} /> : null}
          <IconLine icon="profile" text={label('GUEST__FORM_INVITED_BY', getHostName(visit))} />
        </View>
      </PvArrowContainer>
      <View style={styles.status}>
        <VisitStatus visit={visit} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { backgroundColor: color.background.white, ...gStyles.border.bottom },
  lines: { flex: 1, gap: wx(4) },
  // The tag is higher than it looks, to be pressed: its margins lie in those of the lines.
  status: { alignItems: 'flex-start', marginTop: wx(-8), marginHorizontal: wx(16) },
});
