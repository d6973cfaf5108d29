import type { ReactElement } from 'react';
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';

interface PagesProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  initialPage?: number;
  renderPage: (item: Item) => ReactElement;
  onChange: (page: number) => void;
}

/** Pages side by side, one at a time, that the finger turns. */
export const Pages = <Item,>({ items, width, initialPage, renderPage, onChange }: PagesProps<Item>) => (
  <FlatList
    horizontal
    pagingEnabled
    showsHorizontalScrollIndicator={false}
    data={items}
    initialScrollIndex={initialPage}
    initialNumToRender={1}
    windowSize={3}
    keyExtractor={(_, page) => `${page}`}
    getItemLayout={(_, index) => ({ index, length: width, offset: index * width })}
    renderItem={({ item }) => <View style={{ width }}>{renderPage(item)}</View>}
    scrollEventThrottle={32}
    onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      onChange(Math.round(nativeEvent.contentOffset.x / width))
    }
    style={{ width }}
  />
);

interface PageDotsProps {
  count: number;
  page: number;
  activeColor: string;
  color: string;
  /** How much larger the others are. */
  scale?: number;
}

export const PageDots = ({ count, page, activeColor, color, scale = 1 }: PageDotsProps) => (
  <View style={styles.dots} aria-hidden>
    {Array.from({ length: count }, (_, index) => {
      const isActive = index === page;
      return (
        <View
          key={index}
          style={[
            styles.dot,
            { backgroundColor: isActive ? activeColor : color, transform: [{ scale: isActive ? 1 : scale }] },
          ]}
        />
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
