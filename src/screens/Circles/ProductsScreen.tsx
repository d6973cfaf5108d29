import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { matchesSearch } from '~/components/matchesSearch';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { circlesService, type ProductCategory } from './circlesService';
import ProductsListScreen from './ProductsListScreen';

interface CategoriesProps extends Pick<ScreenProps, 'push'> {
  categories: readonly ProductCategory[];
}

const Categories = ({ categories, push }: CategoriesProps) => {
  const [search, setSearch] = useState('');
  const open = ({ categoryLabel, products }: ProductCategory) =>
    push({ screen: 'circles.products.list', title: categoryLabel, passProps: { products } });
  return (
    <>
      <PvFilterLine TopBorder bottomBorder placeholder={t('SEARCH')} value={search} onChangeText={setSearch} />
      <RowList
        data={categories.filter(({ categoryLabel }) => matchesSearch(categoryLabel, search))}
        keyExtractor={({ categoryLabel }) => categoryLabel}
        ListEmptyComponent={<PvEmptyData title={t('NO_SERVICES')} />}
        renderItem={({ item: category }) => (
          <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={() => void open(category)}>
            <PvText title={category.categoryLabel} style={gStyles.text.regular14} />
          </PvArrowContainer>
        )}
      />
    </>
  );
};

/** A service's categories of products; the products themselves where there is only one. */
const ProductsScreen = ({ serviceId, push }: { serviceId: string } & Pick<ScreenProps, 'push'>) => {
  const condoId = useCondo().id ?? '';
  const categories = useLoadable(() => circlesService.getProducts(condoId, serviceId), [condoId]);
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <Loaded from={categories} empty={<PvEmptyData title={t('NO_SERVICES')} />}>
        {(list) => {
          const [only, ...others] = list;
          if (only && others.length === 0) return <ProductsListScreen products={only.products} push={push} />;
          return <Categories categories={list} push={push} />;
        }}
      </Loaded>
    </PvPageContent>
  );
};
export default ProductsScreen;
