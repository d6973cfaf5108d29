import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { ExtraServicesSelection, ResourceExtraService, ServicesByCategory } from '../resourceTypes';
import { ExtraServicesSummary } from './components/ExtraServicesSummary';
import { countChosen, getCategoryName, listCategories } from './extraServices';

interface ExtraServicesCategoriesProps extends Pick<ScreenProps, 'setButtons'> {
  categorizedExtraServices: ServicesByCategory;
  selectedServices?: ExtraServicesSelection;
  currency?: string | null;
  addPayServices?: boolean;
  /** Receives the selection, and closes the modals. */
  onDone: (selection: ExtraServicesSelection) => void;
}

/** Leads to the services of each category, and tells how many of them are chosen. */
const ExtraServicesCategories = ({ categorizedExtraServices, currency, ...props }: ExtraServicesCategoriesProps) => {
  const { selectedServices = {}, addPayServices, setButtons, onDone } = props;
  const [selection, setSelection] = useState(selectedServices);
  const [typed, setTyped] = useState('');
  const finish = () => onDone(selection);
  useDoneButton(setButtons, finish);

  const categories = listCategories(categorizedExtraServices);
  const shown = categories.filter(({ category }) => matchesSearch(category, typed.trim()));
  const open = (category: string, services: readonly ResourceExtraService[]) =>
    showModal({
      screen: 'reservations.extraServices',
      passProps: {
        services,
        screenTitle: getCategoryName(category),
        selectedServices: selection,
        currency,
        addPayServices,
        onDone: (chosen) => setSelection((current) => ({ ...current, ...chosen })),
      },
    });
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} />
      {shown.length === 0 ? (
        <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
      ) : (
        <ScrollView style={gStyles.utils.flex1} keyboardShouldPersistTaps="handled">
          <PvHeader title={t('AVAILABLE_EXTRA_SERVICES')} />
          {shown.map(({ category, services }) => {
            const count = countChosen(selection, services);
            return (
              <PvArrowContainer key={category} paddingHorizontal={16} onPress={() => open(category, services)}>
                <View>
                  <PvText title={getCategoryName(category)} style={gStyles.text.bold14} />
                  <PvText title={`${count} ${t('SELECTED', { count })}`} style={gStyles.text.gray14} />
                </View>
              </PvArrowContainer>
            );
          })}
        </ScrollView>
      )}
      <ExtraServicesSummary
        allServices={categories.flatMap(({ services }) => services)}
        selectedServices={selection}
        screenTitle={t('ADD_EXTRA_SERVICES')}
        currency={currency}
        onButtonPress={finish}
      />
    </PvPageContent>
  );
};
export default ExtraServicesCategories;
