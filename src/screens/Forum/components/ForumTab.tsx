import { useState } from 'react';
import { View } from 'react-native';
import type { PvEmptyDataProps } from '~/components/PvEmptyData';
import { PvGqlFeedList } from '~/components/PvGqlFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { useDebounced } from '~/components/useDebounced';
import { usePermission, useUser } from '~/core/buildings';
import { type ForumCardFragment, NewForumPostSubDocument, useGetForumListQuery } from '~/graphql';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ForumCard } from './ForumCard';

interface ForumTabProps {
  tabLabel: string;
  condoId: string;
  onlyMine?: boolean;
  /** While there are no posts, with the buttons that lead on. */
  noDataText: PvEmptyDataProps;
  noDataButtonList: PvEmptyDataProps['buttonList'];
  /** Told false while the reactions of a card are open. */
  reactPostAnimation: (isFree: boolean) => void;
}

/** All posts of a building, or the user's own, with a search of their own. */
export const ForumTab = ({ condoId, onlyMine = false, reactPostAnimation, ...emptyList }: ForumTabProps) => {
  const { _id: userId, role } = useUser();
  const enablePin = usePermission('forum.writeSubject') && role === 'manager';
  const [text, setText] = useState('');
  return (
    <View style={gStyles.utils.flex1}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={useDebounced(setText, 400)} />
      <PvGqlFeedList<ForumCardFragment>
        pager={useGetForumListQuery}
        params={{ condoId }}
        searchBy={{ text: text || undefined, onlyMine }}
        count
        hasFields // of polls to which options can be added
        orderPins
        // The pinned post isn't lifted among the user's own: its id is never the user's.
        hideUserPin={onlyMine ? userId : undefined}
        filter={onlyMine ? ({ createdBy }) => createdBy?._id === userId : undefined}
        newItemsSub={NewForumPostSubDocument}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        extraData={enablePin}
        {...emptyList}
        renderItem={({ item }) => (
          <ForumCard data={item} enablePin={enablePin} reactPostAnimation={reactPostAnimation} />
        )}
      />
    </View>
  );
};
