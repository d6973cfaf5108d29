/*
 * Puts two kinds of list side by side: Feed gets its rows from a source made by a hook, Forum
 * hands a query hook and a subscription to the list component. Desk changes the forum on the
 * server, by writing and deleting posts, so that one can watch whether the forum list follows. The
 * components share no React state; they meet at the server, in the Apollo client and in pagerRef.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvGqlFeedList, pagerRef } from '~/components/PvGqlFeedList';
import { PvList } from '~/components/PvList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { getSelectedCondoId } from '~/core/buildings';
import {
  CreateForumPostDocument,
  DeleteForumPostDocument,
  GetKesuListDocument,
  NewForumPostSubDocument,
  useGetForumListQuery,
} from '~/graphql';
import { useGqlList } from '~/server/gqlLists';
import { ApolloClient } from '~/server/graphql';
import { UsersService } from '~/server/usersService';
import { Case } from './Case';
import { SignedIn } from './SignedIn';

/**
 * A row of the feed. The report needs the building besides the post, and takes it from the
 * selection at the moment of the press.
 */
const Post = ({ value }: { value: { _id: string; message?: string | null; pin?: boolean } }) => (
  <View role="listitem" style={styles.row}>
    <PvText title={`${value.pin ? 'Pinned: ' : ''}${value.message}`} />
    <PvButton
      borderFlat
      title="Report"
      onPress={() =>
        UsersService.reportContent({ condoId: `${getSelectedCondoId()}`, contentId: value._id, module: 'kesu' })
      }
    />
  </View>
);

const Feed = () => {
  // A page of 2 is small on purpose: a few posts are enough to need a second page.
  const source = useGqlList(GetKesuListDocument, { condoId: getSelectedCondoId(), pageSize: 2 });
  return <PvList testID="feed" source={source} ItemTemplate={Post} emptyState={<PvText title="All quiet" />} />;
};

const Forum = () => {
  // What is typed goes to the list as searchBy, apart from params, which stay the same for the
  // building.
  const [text, setText] = useState('');
  const condoId = `${getSelectedCondoId()}`;
  return (
    <>
      <PvSearchBar placeholder="Search" onChangeText={setText} />
      <PvGqlFeedList
        testID="forum"
        pager={useGetForumListQuery}
        params={{ condoId }}
        searchBy={{ text }}
        count
        orderPins
        newItemsSub={NewForumPostSubDocument}
        noFilterResultsText="Nobody wrote that"
        renderItem={({ item }) => (
          <View role="listitem" style={styles.row}>
            <PvText title={`${item.pinned ? 'Pinned: ' : ''}${item.message}`} />
          </View>
        )}
      />
    </>
  );
};

/** For whoever writes what the others read. */
const Desk = () => {
  // The posts written here since the page was opened, oldest first; posts of others never get in.
  const [ids, setIds] = useState<string[]>([]);
  // The number in the text follows from the posts held: with two ids it writes "Question 3", and
  // after one is taken back the same number is used again.
  const write = async () => {
    const variables = { condoList: [`${getSelectedCondoId()}`], post: { message: `Question ${ids.length + 1}` } };
    const { data } = await ApolloClient.Client.mutate({ mutation: CreateForumPostDocument, variables });
    // The server answers with a list of posts, of which all ids are kept; a missing answer adds
    // none.
    setIds([...ids, ...(data?.createForumPost ?? []).map(({ _id }) => _id)]);
  };
  // Deletes the latest written post first, so a post has to be written before. The id is dropped
  // after the server has answered; when the mutation fails it stays, and the next press tries the
  // same post again.
  const takeBack = async () => {
    const variables = { postId: `${ids.at(-1)}` };
    await ApolloClient.Client.mutate({ mutation: DeleteForumPostDocument, variables });
    setIds(ids.slice(0, -1));
  };
  // pagerRef is shared by the whole module of the feed list, which lets this button read the forum
  // again without being its parent.
  return (
    <>
      <PvButton title="Write" onPress={write} />
      <PvButton title="Take back" onPress={takeBack} />
      <PvButton title="Read again" onPress={() => pagerRef.refetch()} />
    </>
  );
};

export const QueryLists = () => (
  <SignedIn>
    <Desk />
    <Case name="a list of its own">
      <View style={styles.frame}>
        <Feed />
      </View>
    </Case>
    <Case name="a list of the cache">
      <View style={styles.frame}>
        <Forum />
      </View>
    </Case>
  </SignedIn>
);

const styles = StyleSheet.create({ frame: { height: 300 }, row: { padding: 12 } });
