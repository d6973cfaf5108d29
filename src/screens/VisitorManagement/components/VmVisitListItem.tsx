import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { createDovraDate, getLocalHour } from '~/core/dates';
import { getRepeatText } from '~/core/recurrence';
import { withLabel } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import type { ListItem } from '~/server/gqlLists';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { VisitOccurrence } from '../visitOccurrences';
import { getVisitorFullName } from '../visitorManagementHelpers';
import { DayStatus } from './DayStatus';

/** Who comes, when and to whom, and whether they are there. */
export const VmVisitListItem = ({ value: item }: { value: ListItem<VisitOccurrence> }) => {
  const { date, visit, visitor, host } = item;
  const hours = [visit?.startTime, visit?.endTime].map(getLocalHour).join(' - ');
  const repeats = getRepeatText(visit?.recurrence);
  const hostName = [host?.firstName, host?.lastName].filter(Boolean).join(' ');
  return (
    <View style={styles.row}>
      <PvArrowContainer
        hideBorder
        paddingHorizontal={16}
        onPress={() => void pushScreen({ screen: 'visitorManagement.detail', passProps: { visitView: item } })}
      >
        <View style={styles.lines}>
          <PvText title={getVisitorFullName(visitor)} style={gStyles.text.bold14} />
          <IconLine icon="calendar" text={createDovraDate(date).format(t('DATE_FORMAT_NUMERIC'))} />
          <IconLine icon="clock" text={hours} />
          {repeats ? <IconLine icon="recurring" text={repeats} /> : null}
          {visit?.groupVisitId ? <IconLine icon="group" text={t('VM__PART_OF_GROUP_VISIT')} /> : null}
          <IconLine icon="profile" text={withLabel(t('HOST'), hostName || '-')} />
        </View>
      </PvArrowContainer>
      <View style={styles.status}>
        <DayStatus visit={item} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { backgroundColor: color.background.white, ...gStyles.border.bottom },
  lines: { flex: 1, gap: wx(4) },
  status: {
    height: 44,
    marginTop: wx(-8),
    justifyContent: 'center',
    alignItems: 'flex-start',
    marginHorizontal: wx(16),
  },
});
