/*
 * Draws one flat list in which headings and orders are mixed, and leaves the look of an order to
 * the caller. When there are no rows, the text depends on whether the user is searching.
 */
import type { ReactElement } from 'react';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { RowList } from '~/components/RowList';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import type { OwnOrderRow } from '../ownOrders';

interface OwnOrderListProps {
  /**
   * A row with a `day` property is a heading, and any other must carry an `order`. Keys have to be
   * unique across both kinds, since they share one list.
   */
  rows: readonly OwnOrderRow[];
  renderOrder: (order: MarketOrder) => ReactElement;
  /** What the rows show beside their orders. */
  extraData?: unknown;
  /**
   * Tells a search without matches from a list that has no orders.
   */
  isSearching: boolean;
  /** Stands there when nothing was ordered. */
  emptyText: { title: string; subtitle: string };
}

/** Somebody's orders under their days. */
export const OwnOrderList = ({ rows, renderOrder, extraData, isSearching, emptyText }: OwnOrderListProps) => (
  <RowList
    data={rows}
    keyExtractor={({ key }) => key}
    extraData={extraData}
    renderItem={({ item: row }) => ('day' in row ? <PvHeader title={row.day} /> : renderOrder(row.order))}
    ListEmptyComponent={
      isSearching ? (
        <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
      ) : (
        <PvEmptyData {...emptyText} />
      )
    }
  />
);
