import { useState } from 'react';
import { View } from 'react-native';
import { InputSearch } from '~/components/designSystem/InputSearch';
import { ListItemButton } from '~/components/designSystem/ListItemButton';
import { PageContainer } from '~/components/designSystem/PageContainer';
import { StackLayout } from '~/components/designSystem/Stack';
import { PvEmptyData } from '~/components/PvEmptyData';
import { popScreen } from '~/navigation/operations';
import { t } from '~/translations';
import { type CondoEntry, getNumberedName, pickLatest, searchCondos } from './condoEntries';
import { getCountryName } from './countryName';
import { RegionRow } from './RegionRow';
import { type CondoPickerProps, useCondoPicker } from './useCondoPicker';

const getPlace = ({ info }: CondoEntry) =>
  info ? [info.city, getCountryName(info.countryIso)].filter(Boolean).join(', ') : t('ALL_BUILDING');

/** The building list of the menu: a choice leads back from it. */
export const CondoListPicker = (props: CondoPickerProps) => {
  const { entries, isAllowed, isChosen, choose } = useCondoPicker(props, {
    getName: getNumberedName,
    pickFirst: pickLatest,
    leave: async () => !props.multiple && popScreen(),
  });
  const [query, setQuery] = useState('');

  const found = searchCondos(entries.filter(isAllowed), query, (entry) => [getNumberedName(entry), getPlace(entry)]);
  return (
    <PageContainer iphoneXMargin keyboardShouldPersistTaps="handled">
      {props.displayEntities && <RegionRow />}
      <InputSearch appearance="plain" placeholder={t('SEARCH')} onChange={setQuery} />
      <View style={StackLayout}>
        {found.length === 0 && <PvEmptyData title={t('NO_BREAK_RESULT')} />}
        {found.map((entry) => (
          <ListItemButton
            key={entry._id ?? ''}
            appearance="plain"
            label={getNumberedName(entry)}
            subLabel={getPlace(entry)}
            selected={isChosen(entry)}
            iconEnd={isChosen(entry) ? 'check' : undefined}
            onPress={() => choose(entry._id)}
          />
        ))}
      </View>
    </PageContainer>
  );
};
export default CondoListPicker;
