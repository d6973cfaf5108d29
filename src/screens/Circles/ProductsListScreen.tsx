import { useState } from 'react';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPageContent } from '~/components/PvPageContent';
import { RowList } from '~/components/RowList';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { Product } from './circlesService';
import { ProductCard } from './components/ProductCard';
import { useCurrency } from './useCurrency';

interface ProductsListScreenProps extends Pick<ScreenProps, 'push'> {
  products: readonly Product[];
}

const ProductsListScreen = ({ products, push }: ProductsListScreenProps) => {
  const currency = useCurrency();
  const [search, setSearch] = useState('');
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <PvFilterLine TopBorder bottomBorder placeholder={t('SEARCH')} value={search} onChangeText={setSearch} />
      <RowList
        data={products.filter(({ name }) => matchesSearch(name, search))}
        keyExtractor={({ reference }) => reference}
        ListEmptyComponent={<PvEmptyData title={t('NO_SERVICES')} />}
        renderItem={({ item: product }) => (
          <ProductCard
            product={product}
            currency={currency}
            onPress={() => void push({ screen: 'circles.products.details', passProps: { product } })}
          />
        )}
      />
    </PvPageContent>
  );
};
export default ProductsListScreen;
