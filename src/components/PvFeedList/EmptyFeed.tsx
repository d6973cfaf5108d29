import type { ReactElement } from 'react';
import { PvEmptyData, type PvEmptyDataProps } from '../PvEmptyData';

export interface EmptyFeedProps {
  noDataText?: Pick<PvEmptyDataProps, 'title' | 'subtitle'>;
  /** The title while a search is on. */
  noFilterResultsText?: string;
  noDataButton?: Pick<PvEmptyDataProps, 'onPress' | 'buttonText'>;
  noDataButtonList?: PvEmptyDataProps['buttonList'];
  /** Draws the empty list when none of the texts does. */
  renderNoData?: () => ReactElement | null;
}

interface Props extends EmptyFeedProps {
  filterCriteria?: object;
}

const isSearch = (criteria: { searchText?: unknown; name?: unknown } = {}) =>
  Boolean(criteria.searchText || criteria.name);

/** What stands in place of a list without rows. */
export const EmptyFeed = (props: Props) => {
  const { filterCriteria, noFilterResultsText, noDataText, noDataButton, noDataButtonList } = props;
  const text = noFilterResultsText && isSearch(filterCriteria) ? { title: noFilterResultsText } : noDataText;
  if (!text) return props.renderNoData?.() ?? null;
  return <PvEmptyData {...text} {...noDataButton} buttonList={noDataButtonList} />;
};
