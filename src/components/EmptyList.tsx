import type { ReactElement } from 'react';
import { PvEmptyData, type PvEmptyDataProps } from './PvEmptyData';

export interface EmptyListProps {
  noDataText?: PvEmptyDataProps;
  /** The title while a search is on. */
  noFilterResultsText?: string;
  noDataButton?: PvEmptyDataProps;
  noDataButtonList?: PvEmptyDataProps['buttonList'];
  /** Draws the empty list when none of the texts does. */
  renderNoData?: () => ReactElement | null;
}

/** What stands in place of a list without rows. */
export const EmptyList = ({ isSearching, ...props }: EmptyListProps & { isSearching: boolean }) => {
  const { noDataText, noFilterResultsText, noDataButton, noDataButtonList, renderNoData } = props;
  const text = isSearching && noFilterResultsText ? { title: noFilterResultsText } : noDataText;
  if (!text?.title) return renderNoData?.() ?? null;
  return <PvEmptyData {...text} {...noDataButton} buttonList={noDataButtonList} />;
};
