/*
 * Gives the design system's list button a plain look with rounded corners; props are spread last,
 * so a caller's own `containerStyle` replaces the rounding.
 */
import { StyleSheet } from 'react-native';
import { ListItemButton, type ListItemButtonProps } from '~/components/designSystem/ListItemButton';
import { radius } from '~/theme/design';

/** A row that stands by itself. */
export const MenuRow = (props: ListItemButtonProps) => (
  <ListItemButton appearance="plain" containerStyle={styles.row} {...props} />
);

const styles = StyleSheet.create({ row: { borderRadius: radius('m') } });
