import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvSelect } from '../PvSelect';
import type { OptionId } from '../selectOptions';
import type { PickerFaceProps } from './types';

export const ListFace = <Id extends OptionId>({
  title,
  required,
  isEditable = true,
  hideBorder,
  textStyle,
  placeHolderTextStyle,
  containerStyle,
  onLayout,
  list,
  selected,
  value,
  choose,
}: PickerFaceProps<Id>) => (
  <View style={[styles.row, !hideBorder && gStyles.border.bottom, containerStyle]} onLayout={onLayout}>
    <PvSelect<Id>
      label={title}
      labelStyle={[gStyles.text.regular16, textStyle]}
      required={required}
      options={list}
      selected={selected}
      placeholder={t('SELECT')}
      displayValue={value}
      disabled={!isEditable}
      onSelect={(id) => choose(list.find((option) => option._id === id))}
      styleText={[gStyles.text.regular16, textStyle, placeHolderTextStyle]}
      style={styles.noBorder}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { paddingHorizontal: wx(16), backgroundColor: color.background.white },
  noBorder: { borderBottomWidth: 0 },
});
