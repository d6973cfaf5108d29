/*
 * Shows the filters of a search as a row of chips that scrolls sideways, each with its title in
 * bold and the chosen label after it.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { getPunctuationRule } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';

/**
 * The value also serves as the chip's React key, so it has to differ between the filters of one
 * bar.
 */
export interface LockerFilter {
  title: string;
  label: string;
  /** The id of what was chosen. */
  value: string;
}

/** What is looked for, in chips side by side. */
export const FiltersBar = ({ filters }: { filters: readonly LockerFilter[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.chips}>
    {filters.map(({ title, label, value }) => (
      <Text key={value} style={styles.chip}>
        <Text style={gStyles.text.boldGray14}>{`${title}${getPunctuationRule(':')} `}</Text>
        {label}
      </Text>
    ))}
  </ScrollView>
);

/**
 * Without a flexGrow of zero the scroll view would take up free height in the column, though it
 * scrolls sideways.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  chips: { gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(12) },
  chip: {
    ...gStyles.text.gray14,
    ...gStyles.border.bordered,
    paddingHorizontal: wx(12),
    paddingVertical: wx(6),
    borderRadius: wx(20),
    backgroundColor: color.background.gray,
  },
});
