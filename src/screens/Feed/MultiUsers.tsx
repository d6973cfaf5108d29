import { FlatList, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { RowBoundary } from '~/components/RowBoundary';
import { useLoadable } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { NewOccupantCard } from './components/NewOccupantCard';
import { getWeeklyUsersJoined } from './feedService';

interface MultiUsersProps {
  condoId: string;
  /** Names the week. */
  date: unknown;
}

const Separator = () => (
  <View style={gStyles.utils.mainBackground}>
    <View style={styles.line} />
  </View>
);

/** Who joined a building in a week. */
const MultiUsers = ({ condoId, date }: MultiUsersProps) => {
  const joined = useLoadable(() => getWeeklyUsersJoined(condoId, date));
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={joined} empty={<PvSpinner visible />}>
        {(users) => (
          <FlatList
            data={users}
            keyExtractor={({ _id }) => _id}
            ItemSeparatorComponent={Separator}
            renderItem={({ item }) => (
              <RowBoundary>
                {() => <NewOccupantCard data={item} date={item.userJoinedDate} style={styles.card} />}
              </RowBoundary>
            )}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MultiUsers;

const styles = StyleSheet.create({
  card: { marginTop: 0 },
  line: { height: 2, marginLeft: wx(32), backgroundColor: color.cardBorder },
});
