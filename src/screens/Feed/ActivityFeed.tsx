import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { InformationCard } from '~/components/InformationCard';
import { PvEmptyData } from '~/components/PvEmptyData';
import { type FeedItem, PvFeedList } from '~/components/PvFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { addReport } from '~/core/reports';
import type { ScreenProps } from '~/navigation/types';
import { AdsCard } from '~/screens/Classifieds';
import { Meteor } from '~/server/meteor';
import { color, IPHONE_X_BASEL, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { ActivityHeader, HeaderHeight } from './components/ActivityHeader';
import { EventCard } from './components/EventCard';
import { FeedForumCard } from './components/FeedForumCard';
import { IncidentCard } from './components/IncidentCard';
import { PvNoDataLogo } from './components/PvNoDataLogo';

/** Of the top bar that slides in over the list. */
const barHeight = wx(IPHONE_X_BASEL + 62 + (StatusBar.currentHeight ?? 0));
/** As much of the header as comes back when the list is scrolled back: the bar covers the rest. */
const headerStep = barHeight + wx(72 + 36 + 17);
/** Under what an empty feed says. */
const emptyMargin = IS_IOS ? wx(73) : 17;

/** An entry only names its document, which may come later or not at all. */
const drawEntry = ({ item }: { item: FeedItem }) => {
  const { module, itemId, count, prev } = item as FeedItem & { module?: string; count?: number };
  const shared = { date: item.date as Date, isNewFeedStyle: Boolean(prev) };
  if (module === 'incidents') {
    const data = Meteor.rawCollection('incidents')[itemId];
    return data ? <IncidentCard data={data} {...shared} /> : null;
  }
  if (module === 'ads') {
    const data = Meteor.rawCollection('ClassifiedsAds')[itemId];
    return data ? <AdsCard data={data} {...shared} /> : null;
  }
  if (module === 'informations') {
    const data = Meteor.rawCollection('ActuPosts')[itemId];
    if (!data) return null;
    return data.type === 'information' ? (
      <InformationCard isFromFeed data={data} {...shared} />
    ) : (
      <EventCard data={data} {...shared} />
    );
  }
  if (module === 'forum') {
    const data = Meteor.rawCollection('forumPosts')[itemId];
    return data ? <FeedForumCard data={data} isNewFeedStyle={shared.isNewFeedStyle} /> : null;
  }
  // Others who came are no news here, alone or together.
  const isOwnArrival = module === 'users' && itemId === Meteor.userId && !count;
  return isOwnArrival ? <PvNoDataLogo joined={shared.date} title={t('FEED_NEW')} subtitle={t('FEED_NEW_SUB')} /> : null;
};

const watchedCollections = ['ActuPosts', 'ClassifiedsAds', 'forumPosts', 'incidents'];
const watchedRights = ['ads.see', 'actuality.see', 'incident.see', 'forum.seeSubject'] as const;

/** The home of a building without posts of its own: all that happened there, from the newest. */
const ActivityFeed = ({ toggleHeader }: Pick<ScreenProps, 'toggleHeader'>) => {
  const { id: condoId } = useCondo();
  const { height } = useWindowDimensions();
  const [isEmpty, setEmpty] = useState(true);
  useEffect(() => {
    addReport('Feed - Module displayed');
    return () => toggleHeader(false);
  }, [toggleHeader]);

  return (
    <PvPageContent border style={styles.page}>
      <PvFeedList
        testID="scroll-view-home-page"
        bounces={false}
        subscription="feed"
        condoId={condoId}
        pageSize={5}
        extraData={condoId}
        header={<ActivityHeader />}
        sticky
        stickyHeight={HeaderHeight}
        stickyStep={headerStep}
        watchCollections={watchedCollections}
        watchPermissions={watchedRights}
        badgeTop={barHeight}
        newUpdatesText={[t('NEW_POST'), t('NEW_POSTS')]}
        scrollStarted={() => toggleHeader(true)}
        topReached={() => toggleHeader(false)}
        getCollectionIndexArray={(entries) => setEmpty(entries.length === 0)}
        renderItem={drawEntry}
        footer={
          isEmpty ? (
            <View style={{ height: height - HeaderHeight - emptyMargin }}>
              <PvEmptyData displayNoDataImage={false} title={t('FEED_NEW')} subtitle={t('FEED_NEW_SUB')} />
            </View>
          ) : undefined
        }
      />
    </PvPageContent>
  );
};
export default ActivityFeed;

const styles = StyleSheet.create({ page: { backgroundColor: color.background.gray } });
