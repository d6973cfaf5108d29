/*
 * Lists keyed values sorted and searched by their text, and marks the chosen ones. The choice
 * lives in useChosen, which receives every prop except the options; a row only looks up its key
 * there and passes it on when pressed.
 */
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { OptionContent } from './components/OptionContent';
import { SearchList } from './components/SearchList';
import { sortByLabel } from './selectRules';
import { type ChoiceProps, useChosen } from './useChosen';

/**
 * The choice compares keys as they are, so 1 and '1' are different choices, although the list
 * turns both into the same row key.
 */
type Key = string | number;

interface PvMultipleSelectModalProps extends ChoiceProps<Key> {
  options?: readonly { key: Key; value: unknown }[];
}

/** Chooses among named values, by name. */
const PvMultipleSelectModal = ({ options = [], ...choice }: PvMultipleSelectModalProps) => {
  const { chosen, press } = useChosen(choice);
  return (
    <SearchList
      items={sortByLabel(
        options.map(({ key, value }) => ({ key, label: typeof value === 'number' ? value : String(value) })),
      )}
      getKey={({ key }) => String(key)}
      getText={({ label }) => String(label)}
      emptyTitle={options.length === 0 ? t('DATA_NOT_FOUND') : undefined}
      renderItem={({ key, label }) => (
        <ChoiceRow hasMark multiple={choice.isMultiple} isChosen={chosen.includes(key)} onPress={() => press(key)}>
          <OptionContent label={String(label)} />
        </ChoiceRow>
      )}
    />
  );
};
export default PvMultipleSelectModal;
