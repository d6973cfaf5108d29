import { View } from 'react-native';
import { type FeedItem, PvFeedList } from '~/components/PvFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { Meteor } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { ActivityItem } from './components/ActivityItem';

const watchedCollections = ['enterpriseHistory'];
const watchedRights = [
  'incident.see',
  'messenger.seeAllMsgEnterprise',
  'trombi.see',
  'reservation.see',
  'actuality.see',
  'forum.seeSubject',
] as const;

/** All that happened in a building, or in all of them. */
const HistoryScreen = ({ componentId }: Pick<ScreenProps, 'componentId'>) => {
  const { id: condoId } = useCondo();
  /** An entry only names its document, which may come later. */
  const drawEntry = ({ item }: { item: FeedItem }) => {
    const entry = Meteor.rawCollection('enterpriseHistory')[item.itemId];
    return entry ? <ActivityItem item={entry} historyId={componentId} /> : <View style={{ height: wx(10) }} />;
  };
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvFeedList
        autoreload
        subscription="overview-history"
        condoId={condoId ?? 'all'}
        pageSize={5}
        watchCollections={watchedCollections}
        watchPermissions={watchedRights}
        renderItem={drawEntry}
      />
    </PvPageContent>
  );
};
export default HistoryScreen;
