import { StyleSheet } from 'react-native';
import { gStyles } from '~/theme';

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, minHeight: 48 },
  skeleton: { width: '100%', height: 48 },
});

/** How the selects of a ticket's form look. */
export const ticketField = { isChevronEnabled: true, numberOfLines: 1, style: styles.row } as const;

/** Stands in the place of one while nobody knows what it will offer. */
export const fieldSkeleton = styles.skeleton;
