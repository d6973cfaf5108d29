import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  ScrollView,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { canSlide } from '~/platform/motion';
import { color, gStyles, shadow, wx } from '~/theme';
import { PvBadge } from '../PvBadge';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

export interface TabBarLooks {
  shadowed?: boolean;
  noBorder?: boolean;
  /** The line under the active tab is a third of the window wide. */
  borderPartialSize?: boolean;
  fontSmaller?: boolean;
  tabStyle?: StyleProp<ViewStyle>;
  /** Counts by page; nothing for none. */
  badgesCounter?: (number | false | null | undefined)[] | null;
  testIds?: string[];
}

interface TabBarProps extends TabBarLooks {
  titles: string[];
  activePage: number;
  /** The page that is shown, with fractions while the pages move. */
  position: Animated.AnimatedInterpolation<number>;
  /** The width of the whole view. */
  width: number;
  onPress: (page: number) => void;
}

/** More tabs than these need a bar that scrolls. */
const maxFixedTabs = 3;

export const TabBar = ({ titles, activePage, position, width, onPress, ...looks }: TabBarProps) => {
  const { primary } = useCondoColors();
  const isScrolling = titles.length > maxFixedTabs;
  const [titleWidths, setTitleWidths] = useState<Record<number, number>>({});
  const evenWidth = width / titles.length;
  /** A title would be cut if all tabs were as wide. */
  const isCramped =
    !isScrolling && width > 0 && Object.values(titleWidths).some((titleWidth) => titleWidth >= Math.floor(evenWidth));
  const scroller = useRef<ScrollViewInstance>(null);
  const [middles, setMiddles] = useState<Record<number, number>>({});
  const middle = middles[activePage];
  useEffect(() => {
    if (middle !== undefined) scroller.current?.scrollTo({ x: Math.max(middle - width / 2, 0), animated: canSlide() });
  }, [middle, width]);
  const tabs = titles.map((title, page) => (
    <PvTouchable
      key={page}
      role="tab"
      aria-selected={page === activePage}
      testID={looks.testIds?.[page]}
      onPress={() => onPress(page)}
      onLayout={({ nativeEvent: { layout } }) =>
        isScrolling && setMiddles((known) => ({ ...known, [page]: layout.x + layout.width / 2 }))
      }
      style={[styles.tab, isCramped ? styles.ownWidth : !isScrolling && gStyles.utils.flex1]}
    >
      <View
        onLayout={({ nativeEvent: { layout } }) =>
          isScrolling || setTitleWidths((known) => ({ ...known, [page]: layout.width }))
        }
        style={[styles.title, looks.tabStyle]}
      >
        <PvText title={title} numberOfLines={1} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
        <PvBadge
          value={looks.badgesCounter?.[page] || undefined}
          fontSmaller={looks.fontSmaller}
          style={styles.badge}
        />
      </View>
      {(isScrolling || isCramped) && (
        <View style={[styles.line, page === activePage && { backgroundColor: primary }]} />
      )}
    </PvTouchable>
  ));
  const barStyle = [styles.bar, !looks.noBorder && gStyles.border.bottom, looks.shadowed && styles.shadowed];
  if (isScrolling) {
    return (
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={[barStyle, styles.scrolling]}
        role="tablist"
      >
        {tabs}
      </ScrollView>
    );
  }
  const lineWidth = looks.borderPartialSize ? Math.min(width / 3, evenWidth) : evenWidth;
  const translateX = Animated.add(Animated.multiply(position, evenWidth), (evenWidth - lineWidth) / 2);
  return (
    <View style={[barStyle, gStyles.utils.flexRow]} role="tablist">
      {tabs}
      {!isCramped && (
        <Animated.View
          style={[styles.slidingLine, { width: lineWidth, backgroundColor: primary, transform: [{ translateX }] }]}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { minHeight: 44, backgroundColor: color.background.white },
  scrolling: { flexGrow: 0, flexShrink: 0 },
  shadowed: {
    borderBottomWidth: 0,
    marginBottom: wx(10),
    ...shadow({ color: color.text.lightDark, offset: [0, 0], opacity: 0.2, radius: wx(8), elevation: 8 }),
  },
  tab: { minHeight: 44, justifyContent: 'center' },
  ownWidth: { flexGrow: 1, flexShrink: 1 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    maxWidth: '100%',
    paddingHorizontal: wx(12),
  },
  badge: { marginLeft: 4 },
  line: { position: 'absolute', right: 0, bottom: 0, left: 0, height: wx(2) },
  slidingLine: { position: 'absolute', bottom: 0, left: 0, height: 2 },
});
