import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, wx } from '~/theme';
import type { CatalogueService } from '../circlesService';
import { CardPicture } from './CardPicture';

interface ServiceCardProps {
  service: CatalogueService;
  onPress: () => void;
}

export const ServiceCard = ({ service, onPress }: ServiceCardProps) => {
  const { label, nbProduct, imageUrl, description } = service;
  return (
    <PvTouchable onPress={onPress} style={styles.card}>
      <CardPicture address={imageUrl} />
      <View style={styles.texts}>
        <PvText
          title={[label, nbProduct && `(${nbProduct})`].filter(Boolean).join(' ')}
          numberOfLines={2}
          style={gStyles.text.bold14}
        />
        {description ? <PvText title={description} numberOfLines={2} style={gStyles.text.gray14} /> : null}
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: wx(16), paddingVertical: wx(12), paddingHorizontal: wx(16) },
  texts: { flex: 1, gap: wx(4) },
});
