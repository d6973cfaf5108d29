import type { ReactElement } from 'react';
import { FlatList, type FlatListProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvEmptyData, type PvEmptyDataProps } from './PvEmptyData';
import { PvSpinner } from './PvSpinner';
import { PvText } from './PvText';
import { RowBoundary } from './RowBoundary';

type ListProps<Item> = Omit<
  FlatListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'getItemLayout' | 'ListEmptyComponent'
>;

interface DovraFlatlistProps<Item> extends ListProps<Item> {
  data?: readonly Item[];
  /** Items that are titled lists themselves, one below the other. */
  section?: readonly Item[];
  renderItem?: (entry: { item: Item; index: number }) => ReactElement | null;
  title?: string;
  renderTitle?: (title: string) => ReactElement;
  isLoading?: boolean;
  isRefreshing?: boolean;
  empty?: PvEmptyDataProps;
  /** Given when all items are equally long. */
  animationConfig?: { sizeOfItem: number; paddingBetweenItems: number };
  dovraContainerStyle?: StyleProp<ViewStyle>;
}

const isSection = (item: unknown): item is DovraFlatlistProps<unknown> =>
  typeof item === 'object' && item !== null && 'data' in item;

const getKey = (item: unknown, index: number) => `${(item as { _id?: string })._id ?? ''}${index}`;

/** A list with its title, its loading and its empty state. */
export const DovraFlatlist = <Item,>({
  data,
  section,
  renderItem,
  title,
  renderTitle,
  isLoading,
  isRefreshing,
  empty,
  animationConfig,
  dovraContainerStyle = gStyles.utils.flex1,
  ...listProps
}: DovraFlatlistProps<Item>): ReactElement => {
  const isEmpty = empty && data?.length === 0 && !isLoading && !isRefreshing;
  const length = animationConfig && animationConfig.sizeOfItem + animationConfig.paddingBetweenItems;
  return (
    <View style={dovraContainerStyle}>
      {title
        ? (renderTitle?.(title) ?? (
            <PvText role="heading" title={title} style={[gStyles.pv8, gStyles.ph16, gStyles.text.bold16]} />
          ))
        : null}
      {isLoading && (
        <View style={{ height: animationConfig?.sizeOfItem ?? wx(260) }}>
          <PvSpinner visible isRelative />
        </View>
      )}
      <FlatList
        {...listProps}
        data={data ?? section}
        keyExtractor={getKey}
        getItemLayout={length ? (_, index) => ({ length, offset: length * index, index }) : undefined}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        ListEmptyComponent={isEmpty ? <PvEmptyData displayNoDataImage={Boolean(empty.style)} {...empty} /> : undefined}
        renderItem={({ item, index }) => (
          <RowBoundary>
            {() => renderItem?.({ item, index }) ?? (isSection(item) ? <DovraFlatlist {...item} /> : null)}
          </RowBoundary>
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
