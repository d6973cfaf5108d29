import { useState } from 'react';
import { ScrollView } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSearchBar } from '~/components/PvSearchBar';
import { capitalize } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { AllergenOption } from '../allergens';
import { getDayName } from '../menuRules';
import type { DayMenu } from '../restaurantRecords';

interface WeeklyMenuListProps extends Pick<ScreenProps, 'push'> {
  allMenus: readonly DayMenu[];
  /** What the user doesn't stand, as the operator knows it. */
  filterSelected: readonly string[];
  allergens: readonly AllergenOption[];
}

/** The days whose menus are known. */
export const WeeklyMenuList = ({ allMenus, filterSelected, allergens, push }: WeeklyMenuListProps) => {
  const [search, setSearch] = useState('');
  const found = allMenus.filter((menu) => matchesSearch(getDayName(menu), search));
  const open = (menus: DayMenu) =>
    push({
      screen: 'rie.menuList',
      passProps: { menus, selectedDay: getDayName(menus), filterSelected, allergens },
    });
  return (
    <>
      <PvSearchBar placeholder={t('SEARCH')} value={search} onChangeText={setSearch} />
      {allMenus.length === 0 && <PvEmptyData title={t('NO_MENUS')} />}
      {allMenus.length > 0 && found.length === 0 && (
        <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
      )}
      {found.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" style={gStyles.utils.mainBackgroundFlex}>
          <PvHeader title={t('SELECT_A_DAY')} />
          {found.map((menu) => (
            <PvRowButton
              key={menu.date}
              borderBottom
              title={capitalize(getDayName(menu))}
              onPress={() => void open(menu)}
            />
          ))}
        </ScrollView>
      )}
    </>
  );
};
