/*
 * Shows lists that follow the server's data, next to buttons that change it. Desk writes and
 * deletes posts of the selected building by server calls, and the two news lists subscribe to that
 * building's feed, one of them with autoreload. Desk shares no state with the lists, so its posts
 * can reach them only through the server. A third list shows people, filtered by the typed name.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvFeedList } from '~/components/PvFeedList';
import { PvHeader } from '~/components/PvHeader';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { getSelectedCondoId } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { Meteor } from '~/server/meteor';
import { Case } from './Case';
import { SignedIn } from './SignedIn';

/**
 * One component serves both cases, so the lists differ only in autoreload and in the title and
 * testID derived from it.
 */
const News = ({ autoreload }: { autoreload?: boolean }) => (
  <PvFeedList
    testID={autoreload ? 'news.atOnce' : 'news'}
    subscription="information-feed"
    condoId={getSelectedCondoId()}
    pageSize={5}
    autoreload={autoreload}
    newUpdatesText={['new post', 'new posts']}
    watchCollections={['ActuPosts']}
    header={<PvHeader title={autoreload ? 'At once' : 'Behind a badge'} />}
    renderItem={({ item }) => {
      // A feed item names its post by id; title and description are read from the raw collection
      // each time the row renders.
      const post = Meteor.rawCollection('ActuPosts')[item.itemId];
      return (
        <View role="listitem" style={styles.row}>
          <PvText title={`${post?.title}`} bold />
          <PvText title={`${post?.description}`} />
          {item.last && <PvText title="That's all" />}
        </View>
      );
    }}
  />
);

const People = () => {
  // Each change of the search text renders the list with new filter criteria; the filtering itself
  // is left to the list and its subscription.
  const [name, setName] = useState('');
  return (
    <>
      <PvSearchBar placeholder="Search" onChangeText={setName} />
      <PvFeedList
        subscription="condo-users"
        condoId={getSelectedCondoId()}
        pageSize={5}
        filterCriteria={{ type: 'messenger', name }}
        watchCollections={['users']}
        noFilterResultsText="Nobody has that name"
        renderItem={({ item }) => <PvText title={getUserName(Meteor.rawCollection('users')[item.itemId])} />}
      />
    </>
  );
};

/** For the manager, who writes what the others read. */
const Desk = () => {
  // Ids of the posts written here, newest last. Their number also makes the next title: with two
  // ids it is 'News 3'.
  const [ids, setIds] = useState<string[]>([]);
  const write = async () => {
    const post = { title: `News ${ids.length + 1}`, description: 'Just in', condoId: getSelectedCondoId() };
    // The id is added only after the server has returned it. If the call fails, the list of ids
    // stays as it was.
    setIds([...ids, await Meteor.call<string>('module-actu-create-post', post)]);
  };
  const takeBack = async () => {
    // Deletes the newest post first and drops its id only once the call has succeeded. With no ids
    // there would be nothing to pass, which is why the button is disabled then.
    await Meteor.call('module-actu-post-delete', ids.at(-1));
    setIds(ids.slice(0, -1));
  };
  return (
    <>
      <PvButton title="Write" onPress={write} />
      <PvButton title="Take back" onPress={takeBack} disabled={ids.length === 0} useDisabledStyle />
    </>
  );
};

export const LiveLists = () => (
  <SignedIn>
    <Desk />
    <Case name="news">
      <View style={styles.frame}>
        <News />
      </View>
    </Case>
    <Case name="news at once">
      <View style={styles.frame}>
        <News autoreload />
      </View>
    </Case>
    <Case name="people">
      <View style={styles.frame}>
        <People />
      </View>
    </Case>
  </SignedIn>
);

const styles = StyleSheet.create({ frame: { height: 240 }, row: { padding: 12 } });
