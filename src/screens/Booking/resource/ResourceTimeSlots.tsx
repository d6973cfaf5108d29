import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvCalendarWeek } from '~/components/PvCalendarWeek';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { RowList, type RowListHandle } from '~/components/RowList';
import { getCondoNow } from '~/core/buildings';
import { dayStringToDate, toISOShortDate } from '~/core/dates';
import { color, gStyles, IS_ANDROID, wx } from '~/theme';
import { t } from '~/translations';
import type { DaySlot, Resource } from '../resourceTypes';
import { Reservation } from '../store/Reservation';
import { LoadingTomeSlotsSkelton } from './components/LoadingTomeSlotsSkelton';
import { slotHeight, TimeSlotItem } from './components/TimeSlotItem';
import { findPresentSlot, getShownSlots } from './daySlots';

interface ResourceTimeSlotsProps {
  resource: Resource;
  /** The day that is shown; it reads the building's clock. */
  date: Date;
  isLoading?: boolean;
  /** A row of slots within another screen, instead of a list. */
  stripe?: boolean;
  /** Another day was chosen. */
  refreshResourceSlots: (date: Date) => void;
  onBook: (slot: DaySlot) => void;
}

const keyOf = ({ start }: DaySlot) => String(start.getTime());

/** When a resource is free on one day. */
export const ResourceTimeSlots = (props: ResourceTimeSlotsProps) => {
  const { resource, date, isLoading, stripe, refreshResourceSlots, onBook } = props;
  const list = useRef<RowListHandle>(null);
  const now = getCondoNow(resource.condoId);
  const slots = getShownSlots(resource, date, now);
  const present = findPresentSlot(slots, now);
  const isClosed = Reservation.helpers.isResourceClosed(resource, date);
  const day = toISOShortDate(date);
  const isShown = !isLoading && !isClosed && slots.length > 0;
  useEffect(() => {
    if (isShown && present) list.current?.scrollToRow(keyOf(present), false);
  }, [isShown, day]);

  const renderSlot = (slot: DaySlot) => (
    <TimeSlotItem
      key={keyOf(slot)}
      slotData={slot}
      condoId={resource.condoId}
      stripe={stripe}
      isLastItem={slot === slots.at(-1)}
      displayNow={slot === present}
      onPress={() => onBook(slot)}
    />
  );

  if (stripe) {
    if (isLoading) return <LoadingTomeSlotsSkelton />;
    if (isClosed) return <View style={gStyles.mt8} />;
    return (
      <ScrollView horizontal nestedScrollEnabled showsHorizontalScrollIndicator={false}>
        {slots.slice(0, IS_ANDROID ? 4 : undefined).map(renderSlot)}
      </ScrollView>
    );
  }
  const renderDay = () => {
    if (isLoading) return <PvSpinner visible />;
    if (isClosed) return <PvText title={t('RESERVATION__CLOSED_ALL_DAY')} style={styles.closed} />;
    return (
      <RowList
        ref={list}
        data={slots}
        keyExtractor={keyOf}
        renderItem={({ item }) => renderSlot(item)}
        estimatedItemSize={slotHeight}
        contentKey={day}
      />
    );
  };
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <PvCalendarWeek
        selectedDay={date}
        markedDays={[]}
        weekLabelMedium
        onDayPress={({ dateString }) => {
          if (dateString >= toISOShortDate(now)) refreshResourceSlots(dayStringToDate(dateString));
        }}
        style={styles.week}
      />
      <View style={gStyles.utils.flex1}>{renderDay()}</View>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  week: { paddingVertical: wx(8), borderBottomWidth: 1, borderColor: color.cardBorder },
  closed: { ...gStyles.text.gray16, textAlign: 'center', marginTop: wx(48) },
});
