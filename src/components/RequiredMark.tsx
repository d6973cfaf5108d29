import { StyleSheet, Text } from 'react-native';
import { color } from '~/theme';

/** Stands inside the label of what must be filled in. */
export const RequiredMark = () => <Text style={styles.mark}> *</Text>;

const styles = StyleSheet.create({ mark: { color: color.status.red } });
