import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { CatalogueGroup } from './circlesService';
import { SectionedList } from './components/SectionedList';
import { TitleRow } from './components/TitleRow';

interface PersonalizedListScreenProps extends Pick<ScreenProps, 'push'> {
  products?: readonly CatalogueGroup[];
}

/** The services that people ask for in words of their own. */
const PersonalizedListScreen = ({ products = [], push }: PersonalizedListScreenProps) => (
  <PvPageContent border style={gStyles.utils.mainBackground}>
    <SectionedList
      sections={products.map(({ label, services }) => ({ title: label, rows: services }))}
      getKey={({ code }) => code}
      renderRow={({ code, label }) => (
        <TitleRow
          title={label}
          onPress={() =>
            void push({ screen: 'circles.personalized.list', title: label, passProps: { categoryId: code } })
          }
        />
      )}
      empty={<PvEmptyData title={t('CIRCLES__PRODUCTS_NOT_FOUND')} />}
    />
  </PvPageContent>
);
export default PersonalizedListScreen;
