import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import type { Product } from '../circlesService';
import { getPriceText } from '../circlesTexts';
import { CardPicture } from './CardPicture';

interface ProductCardProps {
  product: Product;
  currency: string;
  onPress: () => void;
}

/** A product with its picture and description, or in short where it has no picture. */
export const ProductCard = ({ product, currency, onPress }: ProductCardProps) => {
  const { name, description, imageUrl } = product;
  return (
    <PvArrowContainer paddingVertical={12} paddingHorizontal={16} hideArrow={Boolean(imageUrl)} onPress={onPress}>
      {imageUrl && <CardPicture address={imageUrl} />}
      <View style={[styles.texts, imageUrl && gStyles.ml16]}>
        <PvText title={name} style={gStyles.text.bold14} />
        <PvText title={getPriceText(product, currency)} style={gStyles.text.regular14} />
        {imageUrl && description ? <PvText title={description} numberOfLines={2} style={gStyles.text.gray14} /> : null}
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({ texts: { flex: 1, gap: wx(4) } });
