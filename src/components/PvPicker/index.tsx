import { useState } from 'react';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { findLabel, type OptionId, type SelectOption } from '../selectOptions';
import { ListFace } from './ListFace';
import type { PvPickerProps } from './types';
import { WheelFace } from './WheelFace';

/** A titled choice: from the phone's wheel on iOS, from the shared list elsewhere. */
export const PvPicker = <Id extends OptionId = string>({
  options = [],
  selected,
  onValueChange,
  displayValue,
  sortAlphabetically,
  ...look
}: PvPickerProps<Id>) => {
  const [isBusy, setBusy] = useState(false);
  const list: SelectOption<Id>[] = options.map(({ id, label }) => ({ _id: id, label }));
  if (list.length > 0) list.unshift({ _id: null, label: t('SELECT') });
  if (sortAlphabetically) list.sort((one, other) => one.label.localeCompare(other.label));

  const choose = async (option?: SelectOption<Id>) => {
    setBusy(true);
    try {
      if (!option || option._id === null || option._id === '') await onValueChange();
      else await onValueChange(option._id, list.indexOf(option));
    } finally {
      setBusy(false);
    }
  };

  const isChosen = selected !== undefined && selected !== null && selected !== '';
  const value = displayValue || (isChosen ? findLabel(list, selected) : '');
  const Face = IS_IOS ? WheelFace : ListFace;
  return <Face {...look} {...{ list, selected, value, isBusy, choose }} />;
};
