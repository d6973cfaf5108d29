import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { getMarkedDayString, MonthGrid } from '~/components/PvCalendar';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useHorizontalSwipe } from '~/components/useHorizontalSwipe';
import { dayStringAddMonth, getBuildingDay } from '~/core/dates';
import type { ParkingZoneFragment } from '~/graphql';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DovraBubbleWarning } from './components/DovraBubbleWarning';
import { MonthLine } from './components/MonthLine';
import { RequestDay } from './components/RequestDay';
import { isDayOffered } from './requestDays';
import { useRequestMonth } from './useRequestMonth';

interface SelectDatesScreenProps extends Pick<ScreenProps, 'componentId'> {
  /** Without one, no day is offered. */
  zone?: ParkingZoneFragment;
  selectedDates?: readonly string[];
  /** A day of the month to begin with. */
  selectedMonth?: string;
  onConfirm?: (days: string[]) => void;
}

const getMonth = (day: string) => day.slice(0, 7);

/** The days on which a parking space is asked for. */
const SelectDatesScreen = ({
  zone,
  selectedDates = [],
  selectedMonth,
  onConfirm,
  componentId,
}: SelectDatesScreenProps) => {
  const today = getBuildingDay();
  const [month, setMonth] = useState(getMonth(selectedMonth ?? today));
  const [chosen, setChosen] = useState(selectedDates);
  const { markedDays, zonesByDay, isLoading, hasFailed, retry } = useRequestMonth(month);
  const marks = new Map(markedDays.map((day) => [getMarkedDayString(day), day]));
  const firstDay = `${month}-01`;
  const swipe = useHorizontalSwipe((direction) =>
    setMonth(getMonth(dayStringAddMonth(firstDay, direction === 'left' ? 1 : -1))),
  );
  const toggle = (day: string) =>
    setChosen(chosen.includes(day) ? chosen.filter((other) => other !== day) : [...chosen, day]);

  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ScrollView contentContainerStyle={styles.page}>
        <PvText title={t('WAYLEADR__SELECT_DATES_MESSAGE')} style={[gStyles.text.regular14, gStyles.mh16]} />
        <DovraBubbleWarning
          title={t('WAYLEADR__SELECT_DATES_INFO', { count: zone?.maxFutureBookingDays ?? 0 })}
          icon="tabInfo"
          iconColor={color.text.secondary}
          style={styles.notice}
          textStyle={gStyles.text.gray12}
        />
        <MonthLine day={firstDay} onTodayPress={() => setMonth(getMonth(today))} />
        <View
          {...swipe}
          tabIndex={0}
          role="group"
          aria-label={t('WAYLEADR__SELECT_DATES_TITLE')}
          style={[swipe.style, gStyles.ph8]}
        >
          <MonthGrid
            hideExtraDays
            weekLabelMedium
            month={firstDay}
            renderDay={(day) => (
              <RequestDay
                day={day}
                mark={marks.get(day)}
                isOffered={isDayOffered(day, today, zone, zonesByDay)}
                isPast={day <= today}
                isSelected={chosen.includes(day)}
                isRequested={selectedDates.includes(day)}
                onPress={() => toggle(day)}
              />
            )}
          />
        </View>
        {hasFailed && <LoadFailure isFooter onRetry={() => void retry()} />}
      </ScrollView>
      <PvSpinner visible={isLoading} />
      <PvButton
        title={t('CONFIRM')}
        disabled={chosen.length === 0}
        useDisabledStyle
        onPress={() => {
          onConfirm?.([...chosen]);
          void popScreen(componentId);
        }}
        style={gStyles.m16}
      />
    </PvPageContent>
  );
};
export default SelectDatesScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingVertical: wx(16) },
  notice: { marginHorizontal: wx(16), borderColor: color.cardBorder, backgroundColor: color.background.gray },
});
