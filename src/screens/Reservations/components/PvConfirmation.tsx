import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Overlay } from '~/components/Overlay';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, ifIphoneX, wx } from '~/theme';
import { t } from '~/translations';
import { ResultBadge } from './ResultBadge';

interface PvConfirmationProps {
  title: string;
  isVisible: boolean;
  /** It went well. */
  isValidated: boolean;
  onDismiss: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Tells how a check-in has ended, until the user closes it. */
export const PvConfirmation = ({ title, isVisible, isValidated, onDismiss, style }: PvConfirmationProps) => {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = ifIphoneX(wx(32), wx(16) + bottom);
  return (
    <Overlay aria-label={title.trim()} visible={isVisible} onRequestClose={onDismiss}>
      <View style={styles.ground}>
        <View style={[styles.sheet, { paddingBottom }, style]}>
          <View style={styles.result}>
            {isValidated ? (
              <ResultBadge picture="checkMark" backgroundColor={color.status.green} />
            ) : (
              <PvImage name="closeCircleRed" size={wx(120)} />
            )}
            <PvText role="status" title={title.trim()} style={[gStyles.text.bold18, gStyles.text.center]} />
          </View>
          <PvButton borderFlat title={t('CIRCLES__PERSONALIZED_CLOSE')} onPress={onDismiss} />
        </View>
      </View>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: 'flex-end', backgroundColor: color.blackAlpha },
  sheet: {
    height: wx(360),
    padding: wx(16),
    borderTopLeftRadius: wx(16),
    borderTopRightRadius: wx(16),
    backgroundColor: color.background.white,
  },
  result: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24) },
});
