/*
 * Joins a search field and a filter button in one line and keeps no state of its own: the typed
 * text and the chosen filter both go up to the parent, which passes `filter` back. An empty filter
 * becomes `undefined`, so that no badge shows.
 */
import { PvFilterLine } from '~/components/PvFilterLine';
import { t } from '~/translations';
import type { OrderDateFilter } from '../../mpMenuSub';
import { openOrderFilter } from '../orderFilter';

interface OrderFilterLineProps {
  filter: OrderDateFilter;
  onFilter: (filter: OrderDateFilter) => void;
  onSearch: (text: string) => void;
}

/** Searches orders, and chooses by their day. */
export const OrderFilterLine = ({ filter, onFilter, onSearch }: OrderFilterLineProps) => (
  <PvFilterLine
    bottomBorder
    placeholder={t('SEARCH')}
    onChangeText={onSearch}
    icons={[
      {
        name: 'filter',
        'aria-label': t('FILTER_BY'),
        badge: filter || undefined,
        badgeColor: 'primary',
        onPress: () => openOrderFilter(filter, onFilter),
      },
    ]}
  />
);
