import { Children, isValidElement, type ReactNode, useDeferredValue, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewInstance,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Covered } from '~/platform/layers';
import { canSlide } from '~/platform/motion';
import { hasTouch } from '~/platform/pointer';
import { gStyles, useNativeDriver } from '~/theme';
import { TabBar, type TabBarLooks } from './TabBar';

export { Tabs } from './Tabs';
export { useAskedPage } from './useAskedPage';

export interface TabBarState {
  titles: string[];
  activePage: number;
  onPress: (page: number) => void;
}

interface PvScrollableTabBarViewProps extends TabBarLooks {
  /** The pages, each with its title as the property `tabLabel`: a `TabPage`, or a component of one's own. */
  children?: ReactNode;
  initialPage?: number;
  /** Moves to a page whenever it changes to one. */
  setPage?: number | null;
  /** Pages change by their tabs only. */
  locked?: boolean;
  /** Draws a bar of the caller's own, over a single page too. */
  renderTabBar?: (bar: TabBarState) => ReactNode;
  contentProps?: ScrollViewProps;
  onChangeTab?: (change: { i: number; from: number }) => void;
  style?: StyleProp<ViewStyle>;
}

export const TabPage = ({ children }: { tabLabel: string; children?: ReactNode }) => (
  <View style={gStyles.utils.flex1}>{children}</View>
);

const getTabLabel = (page: ReactNode) =>
  isValidElement<{ tabLabel?: string }>(page) ? (page.props.tabLabel ?? '') : '';

/**
 * Pages that haven't moved for so many frames have been stopped. By frames: a busy device draws few of them, and tells
 * late how far the pages are.
 */
const patience = 60;

/** Pages side by side under their tabs; a single page stands alone, unless the caller draws the tabs. */
export const PvScrollableTabBarView = ({
  children,
  initialPage = 0,
  setPage,
  locked,
  renderTabBar,
  contentProps,
  onChangeTab,
  style,
  ...looks
}: PvScrollableTabBarViewProps) => {
  const pages = Children.toArray(children);
  /** The page in sight comes first; the others are drawn once it stands. */
  const hasOthers = useDeferredValue(true, false);
  const scroller = useRef<ScrollViewInstance>(null);
  const [width, setWidth] = useState(0);
  const [activePage, setActivePage] = useState(setPage ?? initialPage);
  const [offset] = useState(() => new Animated.Value(0));
  const current = useRef(activePage);
  const inSight = useRef(activePage);
  /** The page to which the pages move by themselves: those that they pass aren't visited. */
  const target = useRef<number>(undefined);
  const frame = useRef(0);

  const tellChange = useRef(onChangeTab);
  tellChange.current = onChangeTab;

  const show = (page: number) => {
    const from = current.current;
    if (page === from) return;
    current.current = page;
    setActivePage(page);
    tellChange.current?.({ i: page, from });
  };
  const arrive = () => {
    cancelAnimationFrame(frame.current);
    target.current = undefined;
  };
  /** Whoever stops the pages on their way stays where they are. */
  const expectArrival = (frames = patience) => {
    cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(() => {
      if (frames > 1) return expectArrival(frames - 1);
      arrive();
      show(inSight.current);
    });
  };
  /** A browser also moves them when it is told to bring a part of one into view: nobody has chosen that page. */
  const isMovedByHand = useRef(hasTouch());
  const takeByHand = () => {
    isMovedByHand.current = true;
  };
  /** Without a finger, only these move pages. */
  const hand = {
    onWheel: ({ deltaX }: { deltaX: number }) => {
      if (deltaX) takeByHand();
    },
    onKeyDown: ({ nativeEvent }: { nativeEvent: { key: string } }) => {
      if (nativeEvent.key.startsWith('Arrow')) takeByHand();
    },
  };

  const scrollTo = (page: number, animated: boolean) => {
    const isThere = target.current === undefined && page === inSight.current;
    if (!width || isThere) return;
    target.current = page;
    isMovedByHand.current = hasTouch();
    expectArrival();
    scroller.current?.scrollTo({ x: page * width, animated });
    if (!animated) offset.setValue(page * width); // they may lie there already, and tell nothing
  };
  const goTo = (page: number) => {
    scrollTo(page, canSlide());
    show(page);
  };
  useEffect(() => {
    if (setPage != null) goTo(setPage);
  }, [setPage]);
  useEffect(() => {
    inSight.current = 0; // at the start; and when the window is turned, the pages lie elsewhere
    scrollTo(current.current, false);
  }, [width]);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  /**
   * Whoever writes on a page doesn't wait for it: to show the cursor, a browser would stop the pages on their way, from
   * where they fall back to the former one. It also adds to their new place how far they still slid meanwhile.
   */
  const hurryTo = (page: number) => {
    if (!width || page !== current.current) return;
    scrollTo(page, false);
    requestAnimationFrame(() => scroller.current?.scrollTo({ x: page * width, animated: false }));
  };

  /** Under another screen, a browser gives the pages no room, and forgets how far they were moved. */
  const isHidden = useRef(false);
  const measure = (room: number) => {
    const wasHidden = isHidden.current;
    isHidden.current = room === 0;
    if (room === 0) return arrive(); // they may have been on their way
    setWidth(room);
    if (!wasHidden) return;
    inSight.current = 0;
    scrollTo(current.current, false);
    inSight.current = current.current; // also where they weren't moved
  };

  if (pages.length < (renderTabBar ? 1 : 2)) return pages[0] ?? null;

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // The end of a movement is told late: the pages may be hidden by then, before they are measured again.
    if (!width || isHidden.current || nativeEvent.layoutMeasurement.width === 0) return;
    inSight.current = Math.round(nativeEvent.contentOffset.x / width);
    if (target.current === undefined) {
      if (locked || !isMovedByHand.current) scrollTo(current.current, false);
      else show(inSight.current);
    } else if (inSight.current === target.current) arrive();
    else expectArrival();
  };
  const bar = { titles: pages.map(getTabLabel), activePage, onPress: goTo };
  return (
    <View style={[styles.view, style]} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
      {renderTabBar?.(bar) ?? (
        <TabBar {...looks} {...bar} position={Animated.divide(offset, width || 1)} width={width} />
      )}
      <Animated.ScrollView
        {...hand}
        ref={scroller}
        horizontal
        pagingEnabled
        scrollEnabled={!locked}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={arrive}
        {...contentProps}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver,
          listener: follow,
        })}
      >
        {pages.map((page, index) => (
          // By position: a page stays the same when its title counts something.
          <View key={index} style={[styles.page, { width: width || '100%' }]} onFocus={() => hurryTo(index)}>
            <Covered isCovered={index !== activePage}>{(hasOthers || index === activePage) && page}</Covered>
          </View>
        ))}
      </Animated.ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  view: { flex: 1 },
  page: { flexGrow: 1, flexShrink: 1 }, // as high as the view, whatever is in it
});
