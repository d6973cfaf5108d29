/*
 * Draws the row of tabs above the pages of a space. Titles, active page and `onPress` come from
 * the tab view, while the icons are handed in separately. They are matched by index, so `icons`
 * must have the order of the pages.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import type { TabBarState } from '~/components/PvScrollableTabBarView';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';

/**
 * The two colours swap roles: an idle tab has a brand icon on the plain bar, the active one a
 * washed icon on a brand circle.
 */
const { brand, washed } = color.customColor;

/** The devices of a space, each a circle with its icon. */
export const DefaultTabBar = ({ titles, icons, activePage, onPress }: TabBarState & { icons: readonly string[] }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    role="tablist"
    style={styles.bar}
    contentContainerStyle={styles.tabs}
  >
    {titles.map((title, page) => {
      const isActive = page === activePage;
      // The index is the key, since two devices of the same kind have the same title.
      return (
        <PvTouchable
          key={page}
          role="tab"
          aria-label={title}
          aria-selected={isActive}
          onPress={() => onPress(page)}
          style={styles.tab}
        >
          <View style={[styles.circle, isActive && styles.active]}>
            <PvImage name={icons[page]} size={wx(24)} color={isActive ? washed : brand} />
          </View>
          <PvText title={title} numberOfLines={1} style={[gStyles.text.regular14, isActive ? styles.on : styles.off]} />
        </PvTouchable>
      );
    })}
  </ScrollView>
);

/**
 * `flexGrow: 0` keeps the bar from taking height from the pages, as a scroll view would otherwise
 * grow. Inside, `tabs` does grow, so a few tabs spread over the full width, while many overflow
 * and scroll.
 */
const styles = StyleSheet.create({
  bar: { ...gStyles.border.bottom, flexGrow: 0, flexShrink: 0, backgroundColor: color.background.white },
  tabs: { flexGrow: 1, justifyContent: 'space-evenly', paddingVertical: wx(12) },
  tab: { alignItems: 'center', gap: wx(4), minWidth: wx(72), paddingHorizontal: wx(4) },
  circle: {
    width: wx(48),
    height: wx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(48),
  },
  active: { borderColor: brand, backgroundColor: brand },
  on: { color: brand },
  off: { color: color.blackAlpha },
});
