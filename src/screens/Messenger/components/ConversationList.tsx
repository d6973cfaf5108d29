/*
 * Puts a search bar over a paged feed of conversations and feeds the typed text into its filter.
 * The feed yields item ids; `ConversationRow` takes each one together with the caller's draw
 * function. The footer receives the search text too, so it can depend on what is sought.
 */
import { type ReactElement, useState } from 'react';
import { View } from 'react-native';
import { PvFeedList, type PvFeedListProps } from '~/components/PvFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConversationRow, type DrawConversation } from './ConversationRow';

type ListProps =
  'header' | 'watchPermissions' | 'noDataText' | 'noDataButton' | 'extraData' | 'getCollectionIndexArray';

interface ConversationListProps extends Pick<PvFeedListProps, ListProps> {
  subscription: 'messenger-feed' | 'messenger-manager-feed';
  condoId?: string | null;
  /** Only of those with the management. */
  isArchived?: boolean;
  renderConversation: DrawConversation;
  renderFooter?: (searchText: string) => ReactElement | null;
}

/** Conversations, the latest first, under a search of their own. */
export const ConversationList = (props: ConversationListProps) => {
  const { condoId, isArchived, renderConversation, renderFooter, ...listProps } = props;
  const [searchText, setSearchText] = useState('');
  // `isArchived: false` is sent only along with a search; without one the filter leaves it out.
  // `true` is sent in both cases, so the archived list stays archived while browsing and
  // searching.
  const kind = searchText || isArchived ? { isArchived } : {};
  // No building means "all", and an empty search is sent as undefined, not as a text to look for.
  return (
    <View style={gStyles.utils.flex1}>
      <PvSearchBar bottomBorder placeholder={t('SEARCH')} onChangeText={setSearchText} />
      <PvFeedList
        {...listProps}
        condoId={condoId ?? 'all'}
        pageSize={5}
        filterCriteria={{ ...kind, searchText: searchText || undefined }}
        autoreload
        watchModule="messenger"
        noFilterResultsText={t('NO_BREAK_RESULT')}
        renderItem={({ item }) => <ConversationRow id={item.itemId} draw={renderConversation} />}
        footer={renderFooter?.(searchText)}
      />
    </View>
  );
};
