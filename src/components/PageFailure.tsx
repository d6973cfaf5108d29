import { StyleSheet, View } from 'react-native';
import { gStyles } from '~/theme';
import { LoadFailure } from './LoadFailure';

/** Covers a page of the web that didn't load: the phone's own words for that are technical, and offer no other try. */
export const PageFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.cover}>
    <LoadFailure onRetry={onRetry} />
  </View>
);

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, ...gStyles.utils.mainBackground } });
