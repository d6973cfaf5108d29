import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { RowList, type RowListProps } from '~/components/RowList';
import { gStyles, wx } from '~/theme';
import type { Section } from '../circlesRules';

interface SectionedListProps<Row> extends Pick<RowListProps<never>, 'refreshing' | 'onRefresh'> {
  sections: readonly Section<Row>[];
  getKey: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  empty: ReactElement;
}

/** Rows under the titles of their sections, which scroll away with them. */
export const SectionedList = <Row,>({ sections, getKey, renderRow, empty, ...list }: SectionedListProps<Row>) => {
  const lines = sections.flatMap(({ title, rows }, place) => [
    ...(title ? [{ key: `${place}`, title }] : []),
    ...rows.map((row) => ({ key: `${place} ${getKey(row)}`, row })),
  ]);
  return (
    <RowList
      {...list}
      data={lines}
      keyExtractor={({ key }) => key}
      ListEmptyComponent={empty}
      renderItem={({ item }) => (
        <View style={gStyles.border.bottom}>
          {'row' in item ? (
            renderRow(item.row)
          ) : (
            <PvText role="heading" title={item.title} style={[gStyles.text.bold14, styles.title]} />
          )}
        </View>
      )}
    />
  );
};

const styles = StyleSheet.create({ title: { paddingHorizontal: wx(16), paddingTop: wx(24), paddingBottom: wx(8) } });
