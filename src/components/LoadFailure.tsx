import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from './PvButton';
import { PvEmptyData } from './PvEmptyData';
import { PvText } from './PvText';

interface LoadFailureProps {
  onRetry: () => void;
  /** Stands at the end of what has been loaded, instead of filling the page. */
  isFooter?: boolean;
}

/** For what the server refused to give: an empty page would be a lie. */
export const LoadFailure = ({ onRetry, isFooter }: LoadFailureProps) =>
  isFooter ? (
    <View style={styles.footer}>
      <PvText title={t('ERROR_OCCURED')} style={gStyles.text.gray14} />
      <PvButton borderFlat title={t('RETRY')} onPress={onRetry} style={styles.button} />
    </View>
  ) : (
    <PvEmptyData title={t('ERROR_OCCURED')} buttonText={t('RETRY')} onPress={onRetry} />
  );

const styles = StyleSheet.create({
  footer: { alignItems: 'center', gap: wx(8), padding: wx(16) },
  button: { minHeight: 44, paddingHorizontal: wx(24), justifyContent: 'center' },
});
