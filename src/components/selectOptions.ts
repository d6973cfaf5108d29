import type { ComponentType } from 'react';
import { showModal } from '~/navigation/operations';

export type OptionId = string | number;

/** An entry to choose. The rows of the list also show the members behind its label. */
export interface SelectOption<Id extends OptionId = OptionId> {
  _id: Id | null;
  label: string;
  icon?: string;
  image?: { name: string; size?: number };
  subText?: string;
  subTextLines?: number;
}

// The ids have the type that the options give them.
interface OneChoice<Id> {
  multiple?: false;
  selected?: NoInfer<Id> | '' | null;
  /** Receives the empty text when the chosen entry is pressed again. */
  onSelect?: (id: NoInfer<Id> | '') => void;
}

interface SeveralChoices<Id> {
  multiple: true;
  selected?: readonly NoInfer<Id>[] | '' | null;
  onSelect?: (ids: NoInfer<Id>[]) => void;
}

export type Choice<Id extends OptionId> = OneChoice<Id> | SeveralChoices<Id>;

export type SelectListProps<Id extends OptionId> = Choice<Id> & {
  options?: readonly SelectOption<Id>[];
  sortAlphabetically?: boolean;
  /** Entries, or their ids, that are shown but can't be chosen. */
  deactivatedOptions?: readonly (Id | SelectOption<Id>)[];
  /** Of the list, in the top bar; a select with a label shows that. */
  title?: string;
  /** False where the chosen entry can't be taken back by pressing it again. */
  isEmptyChoiceAllowed?: boolean;
  /** Draws an entry of the list. */
  ItemComponent?: ComponentType<{ item: SelectOption<Id> }>;
};

/** Opens the list from which all selects choose. */
export const openSelectList = <Id extends OptionId>({
  selected,
  options,
  onSelect,
  multiple,
  sortAlphabetically,
  deactivatedOptions,
  title,
  isEmptyChoiceAllowed,
  ItemComponent,
}: SelectListProps<Id>) =>
  showModal({
    screen: 'modal.select',
    passProps: {
      selected,
      options,
      onSelect,
      multiple,
      sortAlphabetically,
      deactivatedOptions,
      title,
      isEmptyChoiceAllowed,
      // It gets the entries as they were given here.
      ItemComponent: ItemComponent as ComponentType<{ item: SelectOption }> | undefined,
    },
  });

/** What is chosen, as a list. */
export const getChosen = <Id extends OptionId>({ multiple, selected }: Choice<Id>): readonly Id[] => {
  if (selected === undefined || selected === null || selected === '') return [];
  return multiple ? (selected as readonly Id[]) : [selected as Id];
};

/** The label of an entry; ids from a server may be numbers where the form holds texts. */
export const findLabel = <Id extends OptionId>(options: readonly SelectOption<Id>[], id: OptionId) =>
  options.find((option) => String(option._id) === String(id))?.label ?? '';
