/*
 * A searchable list of checkboxes for rooms, services and their groups, opened as a modal. The
 * choice is held as ids, and the helpers for paid items decide how a group and its members affect
 * each other. The search narrows what is listed but leaves the choice alone. The done button turns
 * the ids back into options, tells the opener and closes the modal.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getItemLabel, getTypeLabel, isChosen, type PaidResourceOption, toggleItem } from './paidItems';

interface ResourceSelectProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /**
   * Missing resources count as an empty list, which shows the empty state and gets no done button.
   */
  resources?: readonly PaidResourceOption[];
  /**
   * Read when the screen first renders; a later change of this prop doesn't alter the choice.
   */
  selected?: readonly PaidResourceOption[];
  /** A group is only chosen by a press on it, and its members stay when it is taken back. */
  noAutoSelected?: boolean;
  /** Told the chosen ones of `resources`, in their order. */
  onDone?: (chosen: PaidResourceOption[]) => void;
}

/** Chooses among a building's rooms and services that cost something. */
const PvCreditResourceSelect = ({
  resources = [],
  selected = [],
  noAutoSelected,
  onDone,
  componentId,
  setButtons,
}: ResourceSelectProps) => {
  const { primary } = useCondoColors();
  const [typed, setTyped] = useState('');
  // The bare items, without display texts, are what the group rules work on. They come from the
  // full list, so pressing a group also reaches members that the search hides.
  const items = resources.map(({ value }) => value);
  // The function form makes this expansion run on the first render alone, not after each press or
  // typed letter.
  const [chosen, setChosen] = useState<readonly string[]>(() => {
    // With the members of its groups: one of them can then be taken back, and the others stay.
    const ids = selected.map(({ value }) => value.id);
    // Goes through `items` rather than `selected`, so an earlier choice that is no longer offered
    // drops out. If "a" and "x" were selected and just "a" and "b" are offered, "a" remains.
    return items.filter((item) => isChosen(ids, item)).map(({ id }) => id);
  });

  // Without resources no `setButtons` is passed, as there is nothing to confirm.
  useDoneButton(resources.length > 0 ? setButtons : undefined, () => {
    // Filters the full list, not the found one: an option chosen before a search is still
    // returned. Filtering also restores the order of `resources`, whatever the order of the
    // presses.
    onDone?.(resources.filter(({ value }) => chosen.includes(value.id)));
    return dismissModal(componentId);
  });

  // Either text is enough for a match, so typing the name of a type finds its items even if their
  // own labels lack it.
  const isFound = (option: PaidResourceOption) =>
    [getItemLabel(option), getTypeLabel(option.value)].some((text) => matchesSearch(text, typed));
  return (
    <PvPageContent border iphoneXMargin>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} />
      <FlatList
        data={resources.filter(isFound)}
        extraData={chosen}
        keyExtractor={({ value }) => value.id}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={gStyles.utils.flexGrow1}
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />}
        renderItem={({ item: option }) => {
          // Asked of the helper rather than looked up in `chosen`, so that the box follows the
          // same group rules as the initial choice.
          const isOn = isChosen(chosen, option.value);
          return (
            <PvTouchable
              role="checkbox"
              aria-checked={isOn}
              onPress={() => setChosen(toggleItem({ items, chosen, noAutoSelected }, option.value))}
              style={[styles.row, isOn && { backgroundColor: applyOpacityColor(primary) }]}
            >
              <PvText title={getItemLabel(option)} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
              <PvImage name={isOn ? 'radioOn' : 'radioOff'} size={wx(22)} />
            </PvTouchable>
          );
        }}
      />
    </PvPageContent>
  );
};
export default PvCreditResourceSelect;

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(52),
    paddingHorizontal: wx(16),
    paddingVertical: wx(12),
  },
});
