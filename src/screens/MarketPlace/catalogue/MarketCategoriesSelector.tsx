import { ScrollView, StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { channel, usePublication, useRawCollection } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DescriptionExcerpt } from '../components/DescriptionExcerpt';
import { getPriceLine } from '../offer';
import { getTitle, type MarketCategoryNode, type MarketService } from '../service';
import { PriceLine } from './components/PriceLine';

const Variant = ({ service }: { service: MarketService }) => {
  const condo = useCondo(service.condoId);
  return (
    <>
      <DescriptionExcerpt description={service.description} length={120} numberOfLines={2} style={styles.description} />
      <PriceLine {...getPriceLine(service, condo)} />
    </>
  );
};

interface MarketCategoriesSelectorProps extends Pick<ScreenProps, 'push'> {
  /** The service whose variants these are. */
  itemId: string;
  categories: MarketCategoryNode[];
  goToUpcoming?: () => void;
}

/** One level of the categories that lead to a variant of a service. */
const MarketCategoriesSelector = ({ itemId, categories, goToUpcoming, push }: MarketCategoriesSelectorProps) => {
  usePublication(channel.marketPlaceServiceDetails, itemId);
  const services = useRawCollection('marketServices');
  const open = (category: MarketCategoryNode) => {
    const { categories: inner, serviceId } = category;
    if (inner) {
      return push({
        screen: 'marketPlace.categoriesSelector',
        passProps: { itemId, categories: inner, goToUpcoming },
      });
    }
    if (!serviceId) return undefined;
    return push({
      screen: 'marketPlace.serviceDetails',
      passProps: { category, serviceId, goToUpcoming, multiService: true },
    });
  };
  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <PvHeader title={t('SELECT_CATEGORY')} />
      <ScrollView>
        {categories
          .filter(({ valueFr }) => valueFr)
          .map((category, place) => {
            const variant = services[category.serviceId ?? ''];
            return (
              <PvArrowContainer
                key={category.serviceId ?? place}
                paddingVertical={12}
                paddingHorizontal={16}
                onPress={() => open(category)}
              >
                <View style={styles.texts}>
                  <PvText title={getTitle(category)} style={gStyles.text.bold14} />
                  {variant && !category.categories && <Variant service={variant} />}
                </View>
              </PvArrowContainer>
            );
          })}
      </ScrollView>
    </PvPageContent>
  );
};
export default MarketCategoriesSelector;

const styles = StyleSheet.create({
  texts: { flex: 1, gap: wx(4) },
  description: gStyles.text.gray14,
});
