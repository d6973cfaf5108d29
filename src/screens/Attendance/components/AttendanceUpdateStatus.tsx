import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { SheetScrollView } from '~/components/SlidingSheet';
import { readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { getStatusTranslation } from '~/server/attendance';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getWeekDay } from '../attendanceRules';
import type { AttendanceDefaultWeek, DayStatus } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { getDisabledKindOfWeekday } from '../policyLimits';
import { isOfKind } from '../policyRules';
import { AttendanceUpdateStatusItem } from './AttendanceUpdateStatusItem';

type Part = keyof DayStatus;

interface AttendanceUpdateStatusProps {
  /** The days that are declared; in a typical week one that stands for the weekday. */
  dates: readonly string[];
  /** What they have at first: the sheet is made anew for other days. */
  currentValue?: DayStatus | null;
  updateAttendance: (value: DayStatus) => void;
  loading?: boolean;
  /** The kind of statuses for which the policy has no room, "remote" say. */
  forcedDisableStatus?: string;
  /** Of a typical week: no seats are counted. */
  simpleMode?: boolean;
  /** Names the weekday instead of the date. */
  weekDayTitle?: boolean;
  /** What the typical week has to keep to. */
  policy?: UserPolicyRulesConfigFragment;
  defaultWeek?: readonly AttendanceDefaultWeek[];
}

const getTitle = (dates: readonly string[], isWeekday?: boolean) =>
  dates.length === 1
    ? capitalize(readDate(dates[0]).format(isWeekday ? 'dddd' : t('DATE_FORMAT_FULL')))
    : t('DAYS_SELECTED', { days: dates.length });

/** Where the user can say what they do on some days, or on the halves of them. */
export const AttendanceUpdateStatus = ({
  dates,
  currentValue,
  updateAttendance,
  loading,
  forcedDisableStatus,
  simpleMode = false,
  weekDayTitle,
  policy,
  defaultWeek = [],
}: AttendanceUpdateStatusProps) => {
  const { entityStatusListFiltered: statuses } = useAttendanceContext();
  const { height } = useWindowDimensions();
  const [isHalved, setHalved] = useState(Boolean(currentValue?.morning || currentValue?.afternoon));
  const [value, setValue] = useState<DayStatus>(currentValue ?? {});
  const { fullday, morning, afternoon } = value;

  const weekday = getWeekDay(dates[0] ?? '');
  const disabledKind = policy
    ? getDisabledKindOfWeekday({ policy, defaultWeek, weekday, halves: isHalved ? value : undefined })
    : forcedDisableStatus;

  const renderOptions = (part: Part) => (
    <View role="radiogroup" aria-label={part === 'fullday' ? getTitle(dates, weekDayTitle) : t(partNames[part])}>
      {part !== 'fullday' && <PvText title={t(partNames[part])} style={styles.part} />}
      {statuses.map((status) => (
        <AttendanceUpdateStatusItem
          key={status._id}
          item={{
            ...status,
            label: getStatusTranslation(status._id, statuses),
            selected: value[part] === status._id,
            disabled: Boolean(disabledKind && isOfKind(status.status, disabledKind)),
          }}
          isCurrent={currentValue?.[part] === status._id}
          dates={dates}
          simpleMode={simpleMode}
          onPress={() => setValue({ ...value, [part]: value[part] === status._id ? 'undeclared' : status._id })}
        />
      ))}
    </View>
  );

  return (
    <View style={gStyles.utils.flexShrink1}>
      <View style={styles.header}>
        <PvText title={getTitle(dates, weekDayTitle)} role="heading" style={styles.title} />
        <PvText title={t('HALFDAY')} style={gStyles.text.regular14} aria-hidden />
        <PvSwitch value={isHalved} onValueChange={setHalved} aria-label={t('HALFDAY')} containerStyle={styles.switch} />
      </View>
      <SheetScrollView style={[styles.options, { maxHeight: height * 0.6 }]}>
        {isHalved ? (
          <>
            {renderOptions('morning')}
            {renderOptions('afternoon')}
          </>
        ) : (
          renderOptions('fullday')
        )}
      </SheetScrollView>
      <PvButton
        title={t('SAVE')}
        disabled={loading}
        useDisabledStyle
        onPress={() => updateAttendance(isHalved ? { morning, afternoon } : { fullday })}
        style={styles.save}
      />
    </View>
  );
};

const partNames = { morning: 'MORNING', afternoon: 'AFTERNOON' } as const;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingTop: wx(8), paddingLeft: wx(16), paddingRight: wx(8) },
  title: { ...gStyles.text.bold16, flex: 1 },
  switch: { paddingHorizontal: wx(8), backgroundColor: color.transparent },
  options: { flexGrow: 0, flexShrink: 1 },
  part: { ...gStyles.text.boldGray14, paddingTop: wx(8), paddingHorizontal: wx(16) },
  save: { marginTop: wx(8), marginHorizontal: wx(16) },
});
