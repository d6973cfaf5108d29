import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PermanentAccess } from '../vevevidService';

interface PermanentAccessRowProps extends Pick<PermanentAccess, 'devices'> {
  isLoading: boolean;
  onPress: () => void;
}

export const PermanentAccessRow = ({ devices, isLoading, onPress }: PermanentAccessRowProps) => {
  const tag = devices[0]?.tag;
  const count = devices.length;
  return (
    <PvArrowContainer
      hideBorder
      borderTop
      paddingVertical={16}
      paddingHorizontal={16}
      isLoading={isLoading}
      onPress={onPress}
    >
      <View style={styles.texts}>
        {tag ? <PvText bold title={tag} numberOfLines={1} /> : null}
        <IconLine icon="key2" text={`${count} ${t('DEVICE_LINKED', { count })}`} textStyle={gStyles.text.gray14} />
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({ texts: { flex: 1, gap: wx(4) } });
