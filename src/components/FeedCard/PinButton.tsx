import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvTouchable, touchArea } from '../PvTouchable';

interface PinButtonProps {
  isPinned: boolean;
  /** Without it, the pin only shows that the post is pinned. */
  onPress?: () => void;
}

export const PinButton = ({ isPinned, onPress }: PinButtonProps) => {
  const pin = (
    <View style={[styles.circle, isPinned && styles.pinned]}>
      <PvImage name="pin" size={wx(18)} color={isPinned ? color.text.whiteText : color.text.lightDark} />
    </View>
  );
  return onPress ? (
    <PvTouchable aria-label={t(isPinned ? 'UNPIN__POST' : 'PIN__POST')} onPress={onPress} style={touchArea(wx(32))}>
      {pin}
    </PvTouchable>
  ) : (
    <View accessible role="img" aria-label={t('PINNED_POST')}>
      {pin}
    </View>
  );
};

const styles = StyleSheet.create({
  circle: { ...gStyles.utils.flexCenter, width: wx(32), height: wx(32), borderRadius: wx(16) },
  pinned: { backgroundColor: color.status.yellow },
});
