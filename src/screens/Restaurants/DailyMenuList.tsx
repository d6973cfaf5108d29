import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvHeader } from '~/components/PvHeader';
import { openSelectList } from '~/components/selectOptions';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { AllergenOption } from './allergens';
import { DishItem } from './components/DishItem';
import { filterMenu } from './menuRules';
import type { Operator } from './operators';
import type { DayMenu } from './restaurantRecords';

interface DailyMenuListProps extends Pick<ScreenProps, 'push'>, Partial<Pick<ScreenProps, 'setNavTitle'>> {
  menus: DayMenu;
  /** What the user doesn't stand. Only this list keeps what is chosen here. */
  filterSelected: readonly string[];
  allergens: readonly AllergenOption[];
  moduleSubName?: Operator;
  /** The day's name, where the list is a screen of its own. */
  selectedDay?: string;
}

/** The menu of a day, without the dishes that the user can't eat. */
const DailyMenuList = ({
  menus,
  allergens,
  moduleSubName,
  selectedDay,
  setNavTitle,
  push,
  ...props
}: DailyMenuListProps) => {
  const [search, setSearch] = useState('');
  const [filterSelected, setFilterSelected] = useState(props.filterSelected);
  useEffect(() => {
    if (selectedDay) setNavTitle?.(t('SELECTED_DAY_MENU').replace('{0}', selectedDay));
  }, [selectedDay, setNavTitle]);

  const isExalt = moduleSubName === 'exalt';
  const chooseAllergens = () =>
    openSelectList({
      title: t('ALLERGENS'),
      multiple: true,
      options: allergens,
      selected: filterSelected,
      onSelect: setFilterSelected,
    });
  const found = filterMenu(menus.menu ?? [], search, filterSelected);
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <PvFilterLine
        placeholder={t('SEARCH')}
        value={search}
        onChangeText={setSearch}
        icons={[
          !isExalt && {
            name: 'filter',
            'aria-label': t('ALLERGENS'),
            badge: filterSelected.length > 0,
            disabled: allergens.length === 0,
            onPress: () => void chooseAllergens(),
          },
        ]}
      />
      {!menus.menu && <PvEmptyData title={t('NO_MENUS')} />}
      {menus.menu && found.length === 0 && (
        <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
      )}
      {found.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled">
          {found.map(({ code = '', libelle, plats }, place) => (
            <View key={`${place} ${libelle}`}>
              <PvHeader title={isExalt ? t(code) : libelle} />
              <DishItem data={plats} {...{ moduleSubName, allergens, push }} />
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
};
export default DailyMenuList;
