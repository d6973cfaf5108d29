import { useState } from 'react';
import { View } from 'react-native';
import { InformationCard } from '~/components/InformationCard';
import { type FeedItem, PvFeedList } from '~/components/PvFeedList';
import { RowBoundary } from '~/components/RowBoundary';
import { useUser } from '~/core/buildings';
import { useRawCollection } from '~/server/meteor';
import { t } from '~/translations';

interface NewsFeedProps {
  /** "all" for all of the user's buildings. */
  condoId: string;
  searchText: string;
  /** Given to who may write news. */
  onWrite?: () => void;
}

/** The news of a building. The pinned ones stand above the others, except in a search. */
export const NewsFeed = ({ condoId, searchText, onWrite }: NewsFeedProps) => {
  const posts = useRawCollection('ActuPosts');
  const isManager = useUser().role === 'manager';
  const canWrite = Boolean(onWrite);
  const [listedIds, setListedIds] = useState<string[]>([]);
  const pinned = searchText ? [] : listedIds.flatMap((id) => (posts[id]?.pinned ? posts[id] : []));

  const renderItem = ({ item }: { item: FeedItem }) => {
    const post = posts[item.itemId];
    if (!post || (post.pinned && !searchText)) return null;
    return <InformationCard isNewFeedStyle data={post} date={item.date as Date} enablePin={canWrite && isManager} />;
  };
  return (
    <PvFeedList
      autoreload
      preventCleanItems
      subscription="information-feed"
      condoId={condoId}
      pageSize={5}
      filterCriteria={searchText ? { searchText } : undefined}
      watchPermissions={['actuality.see']}
      watchModule="informations"
      watchCollections={['ActuPosts']}
      getCollectionIndexArray={(entries) => setListedIds(entries.map(({ itemId }) => itemId))}
      header={
        pinned.length > 0 ? (
          <View>
            {pinned.map((post) => (
              <RowBoundary key={post._id}>
                {() => <InformationCard isNewFeedStyle data={post} date={post.createdAt} enablePin={canWrite} />}
              </RowBoundary>
            ))}
          </View>
        ) : null
      }
      noFilterResultsText={t('NO_BREAK_RESULT')}
      noDataText={{ title: t('ANYTHING_NEW'), subtitle: t('ANYTHING_NEW_SUB') }}
      noDataButtonList={onWrite && [{ buttonText: t('ADD_NEW_INFORMATION'), onPress: onWrite }]}
      renderItem={renderItem}
    />
  );
};
