import { type ComponentType, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import type { OptionId, SelectOption } from '~/components/selectOptions';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { SelectRow } from './components/SelectRow';
import { getAnswer, includesOption, sortByLabel, toggleOption } from './selectRules';

interface PvSelectModalProps
  extends Pick<ScreenProps, 'title' | 'isModal' | 'forModal' | 'setButtons' | 'setNavTitle'> {
  options?: readonly SelectOption[];
  /** One id, or a list of them where several can be chosen. */
  selected?: unknown;
  /** Receives the id of the pressed entry, the empty text when the choice is taken back, or the list of chosen ids. */
  onSelect?: (answer: unknown) => void;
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
  const [typed, setTyped] = useState('');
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
    <PvPageContent iphoneXMargin={isModal} style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} style={styles.search} />
      <FlatList
        data={entries.filter(({ label }) => matchesSearch(label, typed))}
        keyExtractor={({ _id, label }) => `${_id} ${label}`}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={gStyles.utils.flexGrow1}
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
        renderItem={({ item }) => (
          <SelectRow
            option={item}
            isChosen={includesOption(chosen, item)}
            multiple={multiple}
            disabled={isDeactivated(item)}
            ItemComponent={ItemComponent}
            onPress={() => press(item)}
          />
        )}
      />
    </PvPageContent>
  );
};
export default PvSelectModal;

const styles = StyleSheet.create({
  search: { ...gStyles.border.bottom, paddingBottom: wx(8) },
  done: { color: color.text.lightDark },
});
