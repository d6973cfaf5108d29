import { type ReactElement, useRef, useState } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { canSlide } from '~/platform/motion';
import { hasMouse } from '~/platform/pointer';
import { color } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvTouchable } from './PvTouchable';

interface PagesProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  /** Where it is wider than a page, the edges of the neighbours show. */
  viewWidth?: number;
  /** Pages that scroll by themselves need it. */
  fillsHeight?: boolean;
  initialPage?: number;
  renderPage: (item: Item) => ReactElement;
  onChange: (page: number) => void;
}

/** Pages side by side, one at a time, that the finger turns; a mouse has an arrow on each side for it. */
export const Pages = <Item,>({
  items,
  width,
  viewWidth = width,
  fillsHeight,
  initialPage = 0,
  renderPage,
  onChange,
}: PagesProps<Item>) => {
  const list = useRef<FlatList<Item>>(null);
  const [page, setPage] = useState(initialPage);
  const edge = (viewWidth - width) / 2;
  /** In a browser a page is only as high as what it holds, and a list in it couldn't scroll. */
  const [height, setHeight] = useState<number>();
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const shown = Math.round(nativeEvent.contentOffset.x / width);
    setPage(shown);
    onChange(shown);
  };
  const renderArrow = (name: string, label: string, next: number) =>
    items[next] !== undefined && (
      <PvTouchable
        aria-label={label}
        onPress={() => list.current?.scrollToOffset({ offset: next * width, animated: canSlide() })}
        style={[styles.arrow, next < page ? styles.left : styles.right]}
      >
        <PvImage name={name} size={20} color={color.text.whiteText} />
      </PvTouchable>
    );
  return (
    <View
      style={[styles.pages, { width: viewWidth }]}
      onLayout={fillsHeight ? ({ nativeEvent }) => setHeight(nativeEvent.layout.height) : undefined}
    >
      <FlatList
        ref={list}
        horizontal
        nestedScrollEnabled={items.length > 1} // on Android, else the tabs around it take the finger
        pagingEnabled
        {...(edge > 0 && {
          snapToInterval: width,
          disableIntervalMomentum: true,
          decelerationRate: 0.9,
          contentContainerStyle: { paddingHorizontal: edge },
          // A browser snaps to the padding.
          style: { scrollPaddingLeft: edge } as ViewStyle,
        })}
        showsHorizontalScrollIndicator={false}
        data={items}
        initialScrollIndex={initialPage}
        initialNumToRender={1}
        windowSize={3}
        keyExtractor={(_, index) => `${index}`}
        getItemLayout={(_, index) => ({ index, length: width, offset: index * width })}
        renderItem={({ item }) => <View style={{ width, height }}>{renderPage(item)}</View>}
        scrollEventThrottle={32}
        onScroll={follow}
      />
      {hasMouse() && renderArrow('chevronBack', t('PREVIOUS'), page - 1)}
      {hasMouse() && renderArrow('chevron', t('NEXT'), page + 1)}
    </View>
  );
};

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
  pages: { flexGrow: 1, flexShrink: 1 },
  arrow: {
    position: 'absolute',
    top: '50%',
    width: 44,
    height: 44,
    marginTop: -22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: color.blackAlpha,
  },
  left: { left: 8 },
  right: { right: 8 },
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
