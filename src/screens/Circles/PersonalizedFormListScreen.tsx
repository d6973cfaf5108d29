import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { circlesService } from './circlesService';
import { SectionedList } from './components/SectionedList';
import { TitleRow } from './components/TitleRow';

interface PersonalizedFormListScreenProps extends Pick<ScreenProps, 'push'> {
  /** The code of a service. */
  categoryId: string;
}

/** What can be asked for in a service, a form each. */
const PersonalizedFormListScreen = ({ categoryId, push }: PersonalizedFormListScreenProps) => {
  const condoId = useCondo().id ?? '';
  const groups = useLoadable(() => circlesService.getPersonalizedProducts(condoId, categoryId), [condoId]);
  const empty = <PvEmptyData title={t('CIRCLES__PRODUCTS_NOT_FOUND')} />;
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={groups} empty={empty}>
        {(list) => (
          <SectionedList
            sections={list.map(({ categoryLabel, products }) => ({ title: categoryLabel, rows: products }))}
            getKey={({ customServiceCode }) => customServiceCode}
            renderRow={(product) => (
              <TitleRow
                title={product.name}
                onPress={() =>
                  void push({ screen: 'circles.personalized.form', title: product.name, passProps: { product } })
                }
              />
            )}
            empty={empty}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default PersonalizedFormListScreen;
