import { StyleSheet } from 'react-native';
import { wx } from '~/theme';

/** Selects lie under each other with the other rows of a form. */
export const fieldStyles = StyleSheet.create({ select: { marginLeft: wx(16), paddingRight: wx(8) } });
