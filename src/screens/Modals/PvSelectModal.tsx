import { type ComponentType, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { OptionId, SelectOption } from '~/components/selectOptions';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color } from '~/theme';
import { ChoiceRow } from './components/ChoiceRow';
import { OptionContent } from './components/OptionContent';
import { SearchList } from './components/SearchList';
import { getAnswer, includesOption, sortByLabel, toggleOption } from './selectRules';

interface PvSelectModalProps
  extends Pick<ScreenProps, 'title' | 'isModal' | 'forModal' | 'setButtons' | 'setNavTitle'> {
  options?: readonly SelectOption[];
  /** One id, or a list of them where several can be chosen. */
  selected?: unknown;
  /** Receives the id of the pressed entry, the empty text when the choice is taken back, or the list of chosen ids. */
  onSelect?(answer: unknown): void;
  multiple?: boolean;
  /** Pressing the chosen entry again takes the choice back. */
  isEmptyChoiceAllowed?: boolean;
  sortAlphabetically?: boolean;
  deactivatedOptions?: readonly (OptionId | SelectOption)[];
  ItemComponent?: ComponentType<{ item: SelectOption }>;
}

/** The list from which all selects choose. */
const PvSelectModal = ({
  options = [],
  selected,
  onSelect,
  multiple,
  isEmptyChoiceAllowed = true,
  sortAlphabetically,
  deactivatedOptions = [],
  ItemComponent,
  title,
  isModal = true,
  forModal,
  setButtons,
  setNavTitle,
}: PvSelectModalProps) => {
  const [chosen, setChosen] = useState<readonly unknown[]>(() => [selected ?? []].flat());
  const isAnswered = useRef(false);

  /** Once: the list can still be pressed while it closes, and would take the choice back. */
  const answer = (value: unknown) => {
    if (isAnswered.current || !onSelect) return;
    isAnswered.current = true;
    onSelect(value);
    if (forModal) popScreen('active');
    else dismissModal();
  };

  useEffect(() => {
    if (title) setNavTitle(title);
  }, [title, setNavTitle]);
  useDoneButton(multiple ? setButtons : undefined, () => answer(chosen), { style: styles.done });

  const entries = sortAlphabetically ? sortByLabel(options) : options;
  const press = (option: SelectOption) => {
    if (multiple) setChosen(toggleOption(entries, chosen, option));
    else answer(isEmptyChoiceAllowed && includesOption(chosen, option) ? '' : getAnswer(option));
  };
  const isDeactivated = (option: SelectOption) =>
    deactivatedOptions.some((entry) => (typeof entry === 'object' ? entry._id : entry) === option._id);

  return (
    <SearchList
      items={entries}
      getKey={({ _id, label }) => `${_id} ${label}`}
      getText={({ label }) => label}
      iphoneXMargin={isModal}
      renderItem={(option) => (
        <ChoiceRow
          isChosen={includesOption(chosen, option)}
          multiple={multiple}
          disabled={isDeactivated(option)}
          isFlat={Boolean(ItemComponent)}
          onPress={() => press(option)}
        >
          {ItemComponent ? <ItemComponent item={option} /> : <OptionContent {...option} />}
        </ChoiceRow>
      )}
    />
  );
};
export default PvSelectModal;

const styles = StyleSheet.create({ done: { color: color.text.lightDark } });
