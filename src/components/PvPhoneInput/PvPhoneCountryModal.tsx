import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { matchesSearch } from '../matchesSearch';
import { PvEmptyData } from '../PvEmptyData';
import { PvPageContent } from '../PvPageContent';
import { PvSearchBar } from '../PvSearchBar';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import type { CountryOption } from './phoneRules';

interface PvPhoneCountryModalProps extends Partial<Pick<ScreenProps, 'title' | 'setNavTitle'>> {
  options?: readonly CountryOption[];
  selected?: string;
  onSelect: (code: string) => void;
}

/** The countries with their dialling codes. */
export const PvPhoneCountryModal = ({
  options = [],
  selected,
  onSelect,
  title,
  setNavTitle,
}: PvPhoneCountryModalProps) => {
  const { primary } = useCondoColors();
  const [typed, setTyped] = useState('');
  useEffect(() => {
    if (title) setNavTitle?.(title);
  }, [title, setNavTitle]);

  return (
    <PvPageContent iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <View style={gStyles.border.bottom}>
        <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} />
      </View>
      <FlatList
        data={options.filter(({ label }) => matchesSearch(label, typed))}
        keyExtractor={({ label }) => label}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={gStyles.utils.flexGrow1}
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
        renderItem={({ item: { _id, label } }) => (
          <PvTouchable
            aria-selected={_id === selected}
            onPress={() => {
              onSelect(_id);
              dismissModal();
            }}
            style={[styles.row, _id === selected && { backgroundColor: applyOpacityColor(primary) }]}
          >
            <PvText title={label} numberOfLines={1} style={gStyles.text.regular18} />
          </PvTouchable>
        )}
      />
    </PvPageContent>
  );
};
export default PvPhoneCountryModal;

const rowHeight = wx(68);

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, height: rowHeight, justifyContent: 'center', paddingHorizontal: wx(16) },
});
