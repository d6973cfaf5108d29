import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Leads to a new post. */
export const CreateRow = ({ onPress }: { onPress: () => void }) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable onPress={onPress} aria-label={t('CREATE_POST')} testID="feed.create" style={styles.row}>
      <PvUserAvatar small disableContactBtn forUser={useUser()} />
      <View style={styles.field}>
        <PvText title={t('CREATE_POST')} numberOfLines={1} style={gStyles.text.gray14} />
      </View>
      <View style={[styles.plus, { backgroundColor: primary }]}>
        <PvImage name="add" size={wx(18)} color={getToneOn(primary)} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(46),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
  field: {
    flex: 1,
    height: wx(32),
    justifyContent: 'center',
    paddingHorizontal: wx(12),
    borderRadius: wx(16),
    backgroundColor: color.background.gray,
  },
  plus: { ...gStyles.utils.flexCenter, width: wx(32), height: wx(32), borderRadius: wx(16) },
});
