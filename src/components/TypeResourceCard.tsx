import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { Skeleton } from './Skeleton';

interface ResourceType {
  key: string;
  image: string;
  [label: `value-${string}`]: string | undefined;
}

/** A kind of resource that can be booked. */
export const TypeResourceCard = ({ item, onPress }: { item: ResourceType; onPress?: () => void }) => (
  <PvTouchable style={styles.card} onPress={onPress} testID={`resa-type-${item.key}-button`}>
    <PvImage name={item.image} resizeMode="cover" style={styles.picture} />
    <PvText
      title={item[`value-${t('LANG').split('-')[0]}`]}
      numberOfLines={1}
      style={[gStyles.text.bold12, gStyles.mt4]}
      testID={`resa-type-${item.key}-text`}
    />
  </PvTouchable>
);

export const TypeResourceCardSkeleton = ({ noText }: { noText?: boolean }) => (
  <View style={styles.skeleton}>
    <Skeleton style={styles.picture} />
    {!noText && <Skeleton style={styles.line} />}
  </View>
);

const styles = StyleSheet.create({
  card: { minWidth: wx(82), alignItems: 'center' },
  picture: { width: wx(72), height: wx(72), borderRadius: wx(72), overflow: 'hidden' },
  skeleton: { width: wx(72), alignItems: 'center', marginHorizontal: wx(8) },
  line: { width: wx(30), height: wx(4), marginTop: wx(4) },
});
