import { Children, isValidElement, type ReactNode, useEffect, useRef, useState } from 'react';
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
import { gStyles, useNativeDriver } from '~/theme';
import { TabBar, type TabBarLooks } from './TabBar';

interface PvScrollableTabBarViewProps extends TabBarLooks {
  /** The pages, each with its title as the property `tabLabel`: a `TabPage`, or a component of one's own. */
  children?: ReactNode;
  initialPage?: number;
  /** Moves to a page whenever it changes to one. */
  setPage?: number | null;
  /** Pages change by their tabs only. */
  locked?: boolean;
  contentProps?: ScrollViewProps;
  onChangeTab?: (change: { i: number; from: number }) => void;
  style?: StyleProp<ViewStyle>;
}

export const TabPage = ({ children }: { tabLabel: string; children?: ReactNode }) => (
  <View style={gStyles.utils.flex1}>{children}</View>
);

const getTabLabel = (page: ReactNode) =>
  isValidElement<{ tabLabel?: string }>(page) ? (page.props.tabLabel ?? '') : '';

/** Pages side by side under their tabs; a single page stands alone. */
export const PvScrollableTabBarView = ({
  children,
  initialPage = 0,
  setPage,
  locked,
  contentProps,
  onChangeTab,
  style,
  ...looks
}: PvScrollableTabBarViewProps) => {
  const pages = Children.toArray(children);
  const scroller = useRef<ScrollViewInstance>(null);
  const [width, setWidth] = useState(0);
  const [activePage, setActivePage] = useState(setPage ?? initialPage);
  const [offset] = useState(() => new Animated.Value(0));

  const goTo = (page: number, animated = true) => scroller.current?.scrollTo({ x: page * width, animated });
  useEffect(() => {
    if (setPage != null) goTo(setPage);
  }, [setPage]);
  useEffect(() => goTo(activePage, false), [width]); // at the start, and when the window is turned

  if (pages.length < 2) return pages[0] ?? null;

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = Math.round(nativeEvent.contentOffset.x / (width || 1));
    if (page === activePage) return;
    setActivePage(page);
    onChangeTab?.({ i: page, from: activePage });
  };
  return (
    <View style={[styles.view, style]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <TabBar
        {...looks}
        titles={pages.map(getTabLabel)}
        activePage={activePage}
        position={Animated.divide(offset, width || 1)}
        width={width}
        onPress={(page) => goTo(page)}
      />
      <Animated.ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        scrollEnabled={!locked}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        {...contentProps}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver,
          listener: follow,
        })}
      >
        {pages.map((page, index) => (
          <View
            key={getTabLabel(page)}
            style={[styles.page, { width: width || '100%' }]}
            aria-hidden={index !== activePage}
          >
            {page}
          </View>
        ))}
      </Animated.ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  view: { flex: 1 },
  page: { flexShrink: 1 }, // a page that scrolls is as high as the view
});
