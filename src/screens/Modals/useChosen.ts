import { useState } from 'react';
import { toggleValue } from '~/core/values';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';

export interface ChoiceProps<Id> extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  selected: readonly Id[];
  isMultiple?: boolean;
  /** Hears of each entry that is pressed. */
  onSelect?: (id: Id) => void;
  onDone?: (ids: Id[]) => void;
}

/** What is chosen in a modal that closes, and tells its opener, once the user is done. */
export const useChosen = <Id>({ selected, isMultiple, onSelect, onDone, componentId, setButtons }: ChoiceProps<Id>) => {
  const [chosen, setChosen] = useState([...selected]);
  useDoneButton(setButtons, () => {
    onDone?.(chosen);
    dismissModal(componentId);
  });
  const press = (id: Id) => {
    setChosen(isMultiple ? toggleValue(chosen, id) : [id]);
    onSelect?.(id);
  };
  return { chosen, press };
};
