/*
 * Shows the row above a list of bookable things, in one of two states: a line with the chosen
 * period, a filter button and a search button, or a search bar in its place. Only the choice
 * between the two is kept here; period, search text and suggestions belong to the owner, who hears
 * of changes through the callbacks. The period and the filter button both call the same handler.
 */
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { getCondoNow } from '~/core/buildings';
import { dayjs } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvImageTouchable } from './PvImageTouchable';
import { PvSearchBar } from './PvSearchBar';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

/** Its dates read the building's clock. */
interface SearchPeriod {
  startDate?: Date;
  endDate?: Date;
  wholeDay?: boolean;
  halfDaySlot?: 'morning' | 'afternoon' | null;
}

/**
 * The order of the checks decides: a whole day wins over everything else, a missing start means
 * now even if an end is given, and a half day hides the end.
 */
const getPeriodText = ({ startDate, endDate, wholeDay, halfDaySlot }: SearchPeriod) => {
  const [day, hour] = [t('DATE_FORMAT_RESA_FILTER'), t('DATE_FORMAT_HOUR')];
  // A caller that passes undefined as format gets the default of day and hour.
  const write = (date: Date, format = `${day}, ${hour}`) => dayjs(date).format(format);
  // Only a whole day falls back on the building's current date when no start is given.
  if (wholeDay) return write(startDate ?? getCondoNow(), day);
  if (!startDate) return t('NOW');
  if (halfDaySlot) return `${write(startDate, day)} - ${t(halfDaySlot === 'morning' ? 'MORNING' : 'AFTERNOON')}`;
  if (!endDate) return write(startDate);
  // An end on the same day is written as its hour alone: 10:00 to 12:00 gives day, 10:00 - 12:00.
  // An end on a later day repeats the day.
  return `${write(startDate)} - ${write(endDate, dayjs(endDate).isSame(startDate, 'day') ? hour : undefined)}`;
};

interface PeriodSearchLineProps {
  /** Nothing for "now". */
  period?: SearchPeriod;
  /** The period and the other filters are chosen elsewhere. */
  onPressFilter: () => void;
  /** Something is filtered. */
  showBadge: boolean;
  searchText?: string;
  /** Told the text once nobody has typed for a while. */
  onChangeText: (text: string) => void;
  suggestions?: string[];
}

/** What stands above things that can be booked: when they have to be free, the other filters, and a search by name. */
export const PeriodSearchLine = ({
  period = {},
  onPressFilter,
  showBadge,
  searchText,
  onChangeText,
  suggestions,
}: PeriodSearchLineProps) => {
  // Read on the first render only: a text already there opens the bar, but one that arrives later
  // does not.
  const [isOpen, setOpen] = useState(Boolean(searchText));
  const toggle = (open: boolean) => () => {
    // Has to come before the state change, since it animates the next layout.
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(open);
  };

  if (isOpen) {
    return (
      <PvSearchBar
        autoFocus={!searchText}
        placeholder={t('SEARCH')}
        value={searchText}
        onChangeText={onChangeText}
        onCloseBtn={toggle(false)}
        suggestions={suggestions}
      />
    );
  }
  return (
    <View style={styles.line}>
      <PvTouchable onPress={onPressFilter} style={styles.period} testID="date-button-id">
        <PvImage name="calendar" size={wx(16)} />
        <PvText
          title={capitalize(getPeriodText(period))}
          numberOfLines={1}
          style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
          testID="date-textbox-id"
        />
      </PvTouchable>
      <PvImageTouchable
        name="filter"
        aria-label={t('RESERVATION__SELECT_PREF')}
        badge={showBadge}
        badgeColor="primary"
        onPress={onPressFilter}
        testID="preferences-button-id"
      />
      <PvImageTouchable name="search" aria-label={t('SEARCH')} onPress={toggle(true)} testID="search-button-id" />
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(24), minHeight: 60, paddingHorizontal: wx(16) },
  period: {
    ...gStyles.border.borderedRound,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    paddingHorizontal: wx(12),
  },
});
