import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '~/components/designSystem/Icon';
import { Label } from '~/components/designSystem/Label';
import { PvTouchable } from '~/components/PvTouchable';
import type { MenuEntry } from '~/navigation/menus/menuItems';
import { useMenu } from '~/navigation/menus/useMenu';
import { prepareEntries, useNavigator } from '~/navigation/useNavigator';
import { wx } from '~/theme';
import { space, themeColor } from '~/theme/design';
import { getActiveTab } from './activeTab';
import { MenuProfileIcon } from './MenuProfileIcon';

export const BOTTOM_MENU_HEIGHT = wx(56);

interface TabProps {
  entry: MenuEntry;
  isActive: boolean;
  onPress: () => void;
}

const MenuItem = ({ entry, isActive, onPress }: TabProps) => {
  const color = isActive ? 'interactive' : 'text-dimmed';
  return (
    <PvTouchable
      role="tab"
      aria-selected={isActive}
      aria-label={entry.title}
      testID={entry.testID}
      style={styles.tab}
      onPress={onPress}
    >
      {entry.screen === 'menu.index' ? <MenuProfileIcon active={isActive} /> : <Icon name={entry.icon} color={color} />}
      <Label
        size="2xs"
        color={color}
        weight={isActive ? 'bold' : 'normal'}
        numberOfLines={1}
        maxFontSizeMultiplier={1.2} // the bar keeps its height
      >
        {entry.title}
      </Label>
    </PvTouchable>
  );
};

/** In milliseconds: the first screen has the network for itself until then. */
const settlingTime = 3000;

/** The tabs at the foot of every root screen. */
export const MenuBar = ({ bottomInset }: { bottomInset: number }) => {
  const { items } = useMenu('menu');
  const { currentTab, navigator } = useNavigator();
  const active = getActiveTab(items, currentTab);
  useEffect(() => {
    // The menu comes first, since it leads to everything else.
    const timer = setTimeout(() => prepareEntries(items.toReversed()), settlingTime);
    return () => clearTimeout(timer);
  }, [items]);
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottomInset }]}>
      {items.map((entry) => (
        <MenuItem key={entry.screen} entry={entry} isActive={entry === active} onPress={() => navigator(entry)} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: themeColor('white') },
  tab: {
    flex: 1,
    alignItems: 'center',
    height: BOTTOM_MENU_HEIGHT,
    gap: space('unit'),
    paddingVertical: space('2xs'),
  },
});
