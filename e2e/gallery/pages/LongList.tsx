/*
 * Puts a very long list under a sticky header and tests it with rows added at the top and jumps to
 * a given row. The rows are plain numbers that also serve as keys, so a row keeps its key when
 * others appear above it.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { RowList, type RowListHandle } from '~/components/RowList';
import { Case } from './Case';

const words = 'The lift on the canal side is back in service. Thank you all for taking the stairs this week!';

/**
 * The text length varies with the number: row 1 gets 10 + 37 = 47 characters, row 2 gets 10 + 74 =
 * 84. Math.abs is needed for rows below zero, since a negative remainder could make slice count
 * from the end.
 */
const Row = ({ item }: { item: number }) => (
  <View testID="longList.row" style={styles.row}>
    <PvUserAvatar forUser={{ _id: `${item}`, profile: { firstname: `${item}`, lastname: 'Row' } }} small />
    <View style={styles.words}>
      <PvText title={`Row ${item}`} bold />
      <PvText title={words.slice(0, 10 + ((Math.abs(item) * 37) % 85))} />
    </View>
  </View>
);

/**
 * Used for both the header's style and stickyHeight, which have to agree.
 */
const headerHeight = 44;

/** 2,000 rows of different heights, and more that come above them. */
export const LongList = () => {
  const [first, setFirst] = useState(1);
  const list = useRef<RowListHandle>(null);
  // Asks for the new first row in the same press that adds it. The state changes only at the next
  // render, so the list hears of row -4, for example, before its data holds it.
  const addAndFind = () => {
    setFirst(first - 5);
    list.current?.scrollToRow(String(first - 5));
  };
  // The last row stays 2000: first = 1 gives 2000 rows, and first = -4 gives 2005.
  const rows = Array.from({ length: 2001 - first }, (_, index) => first + index);
  return (
    <Case name="two thousand rows">
      <PvButton title="More above" onPress={() => setFirst(first - 5)} />
      <PvButton title="Go to 1500" onPress={() => list.current?.scrollToRow('1500')} />
      <PvButton title="Add and find" onPress={addAndFind} />
      <View style={styles.frame}>
        <RowList
          ref={list}
          testID="longList"
          data={rows}
          keyExtractor={String}
          renderItem={Row}
          sticky
          stickyHeight={headerHeight}
          ListHeaderComponent={<PvHeader title="Everything" containerStyle={{ height: headerHeight }} />}
        />
      </View>
    </Case>
  );
};

const styles = StyleSheet.create({
  frame: { height: 560 },
  row: { flexDirection: 'row', padding: 12, gap: 12 },
  words: { flex: 1 },
});
