import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvList } from '~/components/PvList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useHashtagSearch } from '~/components/useHashtagSearch';
import { isModuleAvailable, useCondo, usePermission } from '~/core/buildings';
import { addReport } from '~/core/reports';
import type { ScreenProps } from '~/navigation/types';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CreateRow } from './components/CreateRow';
import { KesuFilterModal } from './components/KesuFilterModal';
import { KesuNewHeader } from './components/KesuNewHeader';
import { ListEmptyComponent } from './components/ListEmptyComponent';
import { PostPlaceholders } from './components/PostPlaceholders';
import { FeedContext, PostRow } from './components/PostRow';
import { TOP_NAV_BAR_HEIGHT } from './headerMeasures';
import { hasFilter, isNarrowed, searchHashtag, searchText } from './kesuSearch';
import { useKesuFeed } from './useKesuFeed';
import { useReportViewed } from './useReportViewed';

type Chrome = Pick<ScreenProps, 'setButtons' | 'toggleHeader'>;

/** Of a post, so that the first ones don't wait for more than fit on the screen. */
const usualHeight = wx(400);
const viewability = { itemVisiblePercentThreshold: 50, minimumViewTime: 5 };

const PlannedPostsTile = ({ onPress }: { onPress: () => void }) => (
  <PvTouchable onPress={onPress} style={styles.tile}>
    <PvImage name="clock" size={wx(20)} />
    <PvText title={t('FEED__SCHEDULED_POSTS')} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
    <PvImage name="chevron" size={wx(16)} />
  </PvTouchable>
);

const CondoFeed = ({ condoId, setButtons, toggleHeader }: Chrome & { condoId: string }) => {
  const { search, setSearch, source, hidden, write, act, open } = useKesuFeed(condoId);
  const canSee = usePermission('kesu.see') && isModuleAvailable('kesu', condoId);
  const canAdd = usePermission('kesu.add');
  const canAnnounce = usePermission('kesu.addAnnouncement');
  const enablePin = usePermission('kesu.pin');
  const { hashtag, setHashtag } = useHashtagSearch();
  const { onViewableItemsChanged, onScrollStarted } = useReportViewed();
  const [isSearching, setSearching] = useState(false);
  const [isChoosing, setChoosing] = useState(false);
  const [isScrolled, setScrolled] = useState(false);

  const isFiltered = hasFilter(search);
  useEffect(() => {
    const filter = (
      <PvImageTouchable
        key="filter"
        name="filter"
        aria-label={t('FEED_FILTER_MODAL')}
        badge={isFiltered}
        badgeColor="primary"
        containerStyle={styles.button}
        onPress={() => setChoosing(true)}
      />
    );
    const find = (
      <PvImageTouchable
        key="search"
        name="search"
        aria-label={t('SEARCH')}
        containerStyle={styles.button}
        onPress={() => setSearching(true)}
      />
    );
    setButtons(canSee ? [filter, find] : []);
    return () => setButtons([]);
  }, [setButtons, canSee, isFiltered]);

  // A list that is narrowed may be too short to scroll, and the way back stands in the bar.
  const isBarShown = isScrolled || isSearching || isNarrowed(search);
  useEffect(() => toggleHeader(isBarShown), [toggleHeader, isBarShown]);
  useEffect(() => () => toggleHeader(false), [toggleHeader]);

  useEffect(() => {
    if (!hashtag) return;
    setSearch((former) => searchHashtag(former, hashtag));
    setSearching(true);
    setHashtag('');
  }, [hashtag, setHashtag, setSearch]);

  const searched = search.text || search.tags?.[0] || '';
  const feed = useMemo(
    () => ({
      condoId,
      enablePin,
      hidden,
      searchBy: search,
      highlightedText: searched,
      cardHeaderAction: act,
      openDetails: open,
    }),
    [condoId, enablePin, hidden, search, searched, act, open],
  );
  return (
    <PvPageContent border>
      <FeedContext value={feed}>
        <PvList
          testID="feed"
          source={source}
          ItemTemplate={PostRow}
          estimatedItemSize={usualHeight}
          viewabilityConfig={viewability}
          onViewableItemsChanged={onViewableItemsChanged}
          scrollStarted={() => {
            setScrolled(true);
            onScrollStarted();
          }}
          topReached={() => setScrolled(false)}
          loadingState={<PostPlaceholders />}
          ListHeaderComponent={
            <View style={gStyles.utils.w100}>
              <KesuNewHeader />
              {canAdd && <CreateRow onPress={() => write()} />}
              {canAnnounce && !search.onlyScheduledPosts && (
                <PlannedPostsTile onPress={() => setSearch({ onlyScheduledPosts: true, text: '' })} />
              )}
            </View>
          }
          emptyState={
            <ListEmptyComponent
              isFiltered={Boolean(searched)}
              noResultConfig={{ title: t('NO_BREAK_RESULT') }}
              emptyConfig={{
                icon: 'noBookings',
                title: t('NO_POST'),
                detail: t('NO_POST_DETAIL'),
                buttons: canAdd ? [{ title: t('NO_POST_BTN'), onPress: () => write() }] : [],
              }}
            />
          }
        />
      </FeedContext>
      {isSearching && (
        <PvSearchBar
          autoFocus
          bottomBorder
          placeholder={t('SEARCH')}
          value={hashtag || searched}
          onChangeText={(text) => setSearch((former) => searchText(former, text))}
          onCancel={() => setSearching(false)}
          style={styles.searchBar}
        />
      )}
      <KesuFilterModal
        isModalVisible={isChoosing}
        onDismiss={() => setChoosing(false)}
        searchBy={search}
        setSearchBy={setSearch}
      />
    </PvPageContent>
  );
};

/** The posts of the building, as its home screen. */
export const NewFeed = ({ setButtons, toggleHeader }: Chrome) => {
  const { id: condoId } = useCondo();
  useEffect(() => addReport('kesu - Module displayed'), []);
  useEffect(() => {
    if (!condoId) toggleHeader(true);
  }, [condoId, toggleHeader]);
  if (condoId) return <CondoFeed {...{ condoId, setButtons, toggleHeader }} />;
  return (
    <View style={styles.picker}>
      <CondoPicker hideSelectAll dontDismiss />
    </View>
  );
};

const styles = StyleSheet.create({
  picker: { flex: 1, paddingTop: TOP_NAV_BAR_HEIGHT },
  button: { margin: wx(10) },
  // The top bar lies over its upper part.
  searchBar: { position: 'absolute', top: 0, left: 0, right: 0, paddingTop: TOP_NAV_BAR_HEIGHT },
  tile: {
    ...gStyles.border.top,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: 44,
    marginTop: wx(8),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
});
