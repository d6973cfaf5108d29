import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { RowList } from '~/components/RowList';
import { getUserName } from '~/core/people';
import { usePublication, useRawCollection } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

declare module '~/server/meteor/documents' {
  interface Collections {
    'forum-votes': CollectionDocument & { votes?: string[][] };
  }
}

interface VotesDetailScreenProps {
  /** The id of the post that has the poll. */
  pollId: string;
  options: readonly string[];
  /** The place of the option that is shown first. */
  option?: number;
}

/** Who has voted for what, an option a page. */
const VotesDetailScreen = ({ pollId, options, option }: VotesDetailScreenProps) => {
  const publication = usePublication('forum-votes', pollId);
  const votes = useRawCollection('forum-votes')[pollId]?.votes ?? [];
  const users = useRawCollection('users');
  return (
    <Loaded from={publication}>
      <PvScrollableTabBarView initialPage={option}>
        {options.map((name, place) => (
          <TabPage key={place} tabLabel={name}>
            <RowList
              data={votes[place] ?? []}
              extraData={users}
              keyExtractor={(userId) => userId}
              renderItem={({ item: userId }) => (
                <View style={styles.row}>
                  <PvUserAvatar feed forUser={users[userId]} />
                  <PvText title={getUserName(users[userId])} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
                </View>
              )}
              ListEmptyComponent={<PvText title={t('NO_VOTE')} style={styles.nobody} />}
            />
          </TabPage>
        ))}
      </PvScrollableTabBarView>
    </Loaded>
  );
};
export default VotesDetailScreen;

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  nobody: { ...gStyles.text.gray14, ...gStyles.text.center, padding: wx(24) },
});
