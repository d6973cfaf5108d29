import { PvFilterLine } from '~/components/PvFilterLine';
import { openSelectList, type SelectOption } from '~/components/selectOptions';
import { t } from '~/translations';

interface FilterLineProps {
  search: string;
  onSearch: (text: string) => void;
  /** What the list can be narrowed to. */
  options?: readonly SelectOption<string>[];
  /** The id of one of them, or an empty text for all. */
  selected: string;
  onSelect: (id: string) => void;
  disabled: boolean;
}

/** Searches the list below it, and filters it. */
export const FilterLine = ({ search, onSearch, options, selected, onSelect, disabled }: FilterLineProps) => (
  <PvFilterLine
    bottomBorder
    placeholder={t('SEARCH')}
    value={search}
    onChangeText={onSearch}
    icons={[
      {
        name: 'filter',
        'aria-label': t('FILTER_BY'),
        badge: selected,
        badgeColor: 'primary',
        disabled,
        onPress: () => void openSelectList({ title: t('SELECT'), selected, options, onSelect }),
      },
    ]}
  />
);
