import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

export type Direction = 'left' | 'right';

interface CalendarHeaderProps {
  /** A day of the month that it names. */
  day: string;
  /** What the arrows are called. */
  labels: Record<Direction, string>;
  onTurn: (direction: Direction) => void;
  renderArrow?: (direction: Direction) => ReactNode;
  renderHeader?: (day: string) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

const arrows = { left: 'leftDoubleChevron', right: 'rightDoubleChevron' } as const;

/** The month and year, between the arrows that turn the page. */
export const CalendarHeader = ({ day, labels, onTurn, renderArrow, renderHeader, style }: CalendarHeaderProps) => {
  const arrow = (direction: Direction) => (
    <PvTouchable aria-label={labels[direction]} onPress={() => onTurn(direction)} style={styles.arrow}>
      {renderArrow ? renderArrow(direction) : <PvImage name={arrows[direction]} size={wx(24)} />}
    </PvTouchable>
  );
  return (
    <View style={[styles.header, style]}>
      {arrow('left')}
      {renderHeader ? (
        renderHeader(day)
      ) : (
        <PvText title={capitalize(readDate(day).format('MMMM YYYY'))} aria-live="polite" style={styles.title} />
      )}
      {arrow('right')}
    </View>
  );
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  arrow: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  title: { ...gStyles.text.regular16, flexShrink: 1, textAlign: 'center' },
});
