import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { RightAction, RightModule } from '~/core/buildings';
import { toggleValue } from '~/core/values';
import { showModal } from '~/navigation/operations';
import { useRawCollection } from '~/server/meteor';
import type { CondoDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { RequiredMark } from './RequiredMark';

interface OneCondo {
  multiple?: false;
  selectedCondo?: string | null;
  onChange?: (condo?: CondoDocument) => void;
}

interface SeveralCondos {
  multiple: true;
  selectedCondo?: readonly string[] | null;
  onChange?: (condoIds: string[]) => void;
}

export type PvCondoInputProps = (OneCondo | SeveralCondos) & {
  required?: boolean;
  /** Several buildings can still be looked at. */
  disabled?: boolean;
  /** Offers only the buildings in which the user holds these rights of the modules. */
  module?: RightModule | RightModule[];
  right?: RightAction | RightAction[];
  /** Offers only these buildings. */
  condoIds?: string[];
  /** The choice isn't the application's: otherwise the chosen building also becomes the selected one. */
  dontUpdateState?: boolean;
};

/** A row that shows which buildings a form is about, and opens the list of buildings. */
export const PvCondoInput = (props: PvCondoInputProps) => {
  const { multiple = false, selectedCondo, required, disabled, module, right, condoIds, dontUpdateState } = props;
  const condos = useRawCollection('condos');
  const given = [selectedCondo ?? []].flat();
  const [state, setState] = useState({ given: `${given}`, chosen: given });
  if (state.given !== `${given}`) setState({ given: `${given}`, chosen: given });
  const { chosen } = state;

  const choose = (ids: string[]) => {
    setState({ given: `${given}`, chosen: ids });
    if (props.multiple) props.onChange?.(ids);
    else props.onChange?.(condos[ids[0] ?? '']);
  };
  const open = () => {
    let ids = chosen; // the list stays open while several are chosen
    const setCondoId = (id: string | null) => {
      if (!id || (!multiple && id === chosen[0])) return; // a choice clears what was the former building's
      ids = multiple ? toggleValue(ids, id) : [id];
      choose(ids);
    };
    showModal({
      screen: 'modal.condoList',
      title: t('SELECT_BUILDING'),
      passProps: {
        multiple,
        dontUpdateState: dontUpdateState || multiple,
        dontDismiss: multiple,
        selectedCondoIds: multiple ? chosen : [],
        simpleCondoSelectId: multiple ? '' : (chosen[0] ?? ''),
        disabled,
        module,
        right,
        condoIds,
        hideSelectAll: true,
        setCondoId,
      },
    });
  };

  const getText = () => {
    const [id, ...others] = chosen;
    if (!id) return t('SELECT_BUILDING');
    if (others.length > 0) return `${chosen.length} ${t('BUILDING_SELECTED')}`;
    return condos[id]?.name || condos[id]?.info?.address;
  };

  return (
    <PvTouchable disabled={disabled && !multiple} onPress={open} style={styles.row} testID="building-button-id">
      <Text style={styles.label} testID="building-label-id">
        {t(multiple ? 'LAYOUT__BUILDINGS' : 'BUILDING')}
        {required && <RequiredMark />}
      </Text>
      <PvText
        title={getText()}
        numberOfLines={2}
        testID="building-name-id"
        style={[styles.value, chosen.length === 0 && styles.placeholder]}
      />
      {!disabled && <PvImage name="chevron" size={wx(24)} />}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
  label: { ...gStyles.text.regular14, lineHeight: 25 },
  value: { ...gStyles.text.regular14, flex: 1, textAlign: 'right' },
  placeholder: { color: color.text.lightGray },
});
