import { useState } from 'react';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { OptionContent } from './components/OptionContent';
import { SearchList } from './components/SearchList';
import { sortByLabel, toggleId } from './selectRules';

type Key = string | number;

interface PvMultipleSelectModalProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  options?: readonly { key: Key; value: unknown }[];
  selected: readonly Key[];
  isMultiple?: boolean;
  /** Hears of each entry that is pressed. */
  onSelect?: (key: Key) => void;
  onDone?: (keys: Key[]) => void;
}

/** Chooses among named values, by name. */
const PvMultipleSelectModal = ({
  options = [],
  selected,
  isMultiple,
  onSelect,
  onDone,
  componentId,
  setButtons,
}: PvMultipleSelectModalProps) => {
  const [chosen, setChosen] = useState([...selected]);
  useDoneButton(setButtons, () => {
    onDone?.(chosen);
    dismissModal(componentId);
  });
  const press = (key: Key) => {
    setChosen(toggleId(chosen, key, isMultiple));
    onSelect?.(key);
  };
  return (
    <SearchList
      items={sortByLabel(options.map(({ key, value }) => ({ key, label: String(value) })))}
      getKey={({ key }) => String(key)}
      getText={({ label }) => label}
      emptyTitle={options.length === 0 ? t('DATA_NOT_FOUND') : undefined}
      renderItem={({ key, label }) => (
        <ChoiceRow hasMark multiple={isMultiple} isChosen={chosen.includes(key)} onPress={() => press(key)}>
          <OptionContent label={label} />
        </ChoiceRow>
      )}
    />
  );
};
export default PvMultipleSelectModal;
