/*
 * Searches for people to share one locker with and lists them above those who share it already;
 * pressing a person adds or removes them. Two queries feed a single list: the search follows the
 * typed text, and the sharing query tells who has the locker now. Membership in the second decides
 * which mutation a press sends and keeps members out of the search results.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import {
  useVecosGetShareableUsersQuery,
  useVecosGetSharedWithUsersQuery,
  useVecosShareMutation,
  useVecosUnshareMutation,
  type VecosUserFragment,
} from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { VecosSharingListItem } from './components/VecosSharingListItem';
import { createLockerSender } from './lockersService';

/** The locker service also knows people without an account here. */
const onlyWithDovraUsers = (users?: readonly VecosUserFragment[] | null) =>
  (users ?? []).filter(({ dovraUser }) => dovraUser);

/**
 * A missing list counts as one without the user, so callers need not check for null.
 */
const hasUser = (users: readonly VecosUserFragment[] | null | undefined, userId: string) =>
  Boolean(users?.some(({ Id }) => Id === userId));

/** Stands in the list between those who were found and those who have the locker already. */
const membersHeader: VecosUserFragment = { Id: 'members', dovraUser: null };

// The list holds its header in a plain element of the page, in which a text alone has no width of its own.
const Notice = ({ textKey }: { textKey: string }) => (
  <View>
    <PvText title={t(textKey)} style={styles.notice} />
  </View>
);

/** Who may open the locker beside the user who rents it. */
const VecosShareLocker = ({ lockerId }: { lockerId: string }) => {
  const condoId = useCondo().id ?? '';
  const [query, setQuery] = useState('');
  // The text is a variable of the query, so each change of it asks again; the empty text at the
  // start is a search as well.
  const search = useVecosGetShareableUsersQuery({
    variables: { condoId, lockerId, query },
    fetchPolicy: 'cache-and-network',
  });
  const sharing = useVecosGetSharedWithUsersQuery({ variables: { condoId, lockerId } });
  const [shareLocker] = useVecosShareMutation();
  const [unshareLocker] = useVecosUnshareMutation();
  const [change] = useState(createLockerSender);
  const { isBusy, attempt } = useAttempt();

  // Any missing step on the way, be it the data, the locker or its users, ends in an empty list.
  const sharedUsers = onlyWithDovraUsers(sharing.data?.vecosGetOneAllocatedLocker?.sharedWith);
  // This is a new function on each render. Passed to the list as extraData, it makes the rows draw
  // again when somebody was added or removed.
  const isShared = ({ Id }: VecosUserFragment) => hasUser(sharedUsers, Id);
  // Whoever was found stays until the next answer has come.
  const found = search.error ? undefined : (search.data ?? search.previousData);
  // Members are taken out because they have rows of their own below; otherwise one Id would appear
  // twice among the list's keys.
  const searchedUsers = onlyWithDovraUsers(found?.vecosGetShareableUsers).filter((user) => !isShared(user));
  // Needs both a typed text and an answer, so it stays false before the first result and after an
  // error. If a text matches only a person who is a member already, searchedUsers is empty and the
  // notice shows, although that person stands under the header.
  const hasFoundNobody = Boolean(query && found) && searchedUsers.length === 0;
  const searchAgain = () => void search.refetch().catch(() => undefined); // the query says so itself

  const toggle = (user: VecosUserFragment) =>
    attempt(async () => {
      const { Id: userId } = user;
      // Read once before sending: it picks the mutation and is later what the new state is
      // compared with.
      const wasShared = isShared(user);
      await change({
        condoId,
        lockerId,
        change: [userId, wasShared],
        send: () => (wasShared ? unshareLocker : shareLocker)({ variables: { condoId, lockerId, userId } }),
        // The change is made when membership has flipped. For a new member wasShared is false, so
        // hasUser must have become true; for a removal it must have become false. A list without
        // this locker confirms neither.
        isMade: (own) =>
          own.some((locker) => locker.Id === lockerId && hasUser(locker.sharedWith, userId) !== wasShared),
      });
    }, tellFailure);
  // The header comes in only with members to follow it. Two people found and three members make
  // six rows, two found and no members make two, and with neither the list shows its empty state.
  const rows = [...searchedUsers, ...(sharedUsers.length > 0 ? [membersHeader, ...sharedUsers] : [])];
  // The header is recognised by being the same object, not by its Id, so it must reach the list
  // uncopied.
  const renderRow = ({ item }: { item: (typeof rows)[number] }) =>
    item === membersHeader ? (
      <View style={styles.header}>
        <PvImage name="multiple-people" size={wx(20)} color={color.text.lightGray} />
        <PvText role="heading" title={t('VECOSAPI__CURRENT_MEMBERS')} style={gStyles.text.boldGray14} />
      </View>
    ) : (
      <VecosSharingListItem vecosUser={item} selected={isShared(item)} onPress={() => void toggle(item)} />
    );
  // A failed search leaves the members in place and puts the retry above them. The notice of no
  // result cannot hide it, since an error leaves found undefined.
  const searchState = search.error ? <LoadFailure isFooter onRetry={searchAgain} /> : null;
  // The inner spinner covers a search that has no data yet, once the members are loaded; the outer
  // one covers a change under way.
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <PvSearchBar bottomBorder placeholder={t('SEARCH')} onChangeText={setQuery} />
      <View style={gStyles.utils.flex1}>
        <Loaded from={sharing}>
          <RowList
            data={rows}
            extraData={isShared}
            keyExtractor={({ Id }) => Id}
            renderItem={renderRow}
            ListHeaderComponent={hasFoundNobody ? <Notice textKey="VECOSAPI__NO_SEARCH_RESULT" /> : searchState}
            ListEmptyComponent={
              found && (
                <>
                  {!hasFoundNobody && <Notice textKey="VECOSAPI__NO_MEMBERS" />}
                  <PvEmptyData title="" />
                </>
              )
            }
          />
        </Loaded>
        <PvSpinner visible={Boolean(sharing.data) && !search.data && !search.error} containerStyle={styles.search} />
      </View>
      <PvSpinner visible={isBusy} containerStyle={styles.veil} />
    </PvPageContent>
  );
};
export default VecosShareLocker;

const styles = StyleSheet.create({
  notice: { ...gStyles.text.gray14, padding: wx(16), textAlign: 'center' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingHorizontal: wx(16),
    paddingVertical: wx(8),
    backgroundColor: color.background.gray,
  },
  search: { pointerEvents: 'none' }, // who has the locker can be pressed meanwhile
  veil: { backgroundColor: color.whiteAlpha },
});
