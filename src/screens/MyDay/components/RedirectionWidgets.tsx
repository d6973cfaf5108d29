import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo } from '~/core/buildings';
import { occupantTabbar } from '~/navigation/menus/tabbar';
import { useAccess } from '~/navigation/menus/useAccess';
import { useUniqueLinks } from '~/navigation/menus/useUniqueLinks';
import { WidgetWrapper } from '~/screens/Attendance';
import { gStyles, wx } from '~/theme';
import { navigateRootModule } from '../rootModules';
import { getShortcuts } from '../shortcuts';
import type { WidgetProps } from '../widgetProps';

const columns = 3;

interface RedirectionWidgetProps {
  label: string;
  icon: string;
  /** Several may have the same label: screen readers tell them apart by this. */
  partner?: string;
  /** It has a row for itself. */
  fullSize?: boolean;
  onPress: () => void;
}

const RedirectionWidget = ({ label, icon, partner, fullSize, onPress }: RedirectionWidgetProps) => (
  <WidgetWrapper style={styles.tile}>
    <PvTouchable
      aria-label={partner && partner !== label ? `${label}, ${partner}` : label}
      onPress={onPress}
      style={[styles.content, fullSize && gStyles.utils.flexRow]}
    >
      <PvImage name={icon} size={wx(24)} />
      <PvText title={label} maxFontSizeMultiplier={1.5} style={[gStyles.text.bold12, gStyles.text.center]} />
    </PvTouchable>
  </WidgetWrapper>
);

/** The ways to the partners' services in the building. */
export const RedirectionWidgets = ({ date }: Pick<WidgetProps, 'date'>) => {
  const condo = useCondo();
  const links = useUniqueLinks();
  const access = useAccess(); // the entries ask for it themselves
  const shortcuts = useMemo(() => getShortcuts(occupantTabbar(), links, condo), [links, condo, access]);
  if (shortcuts.length === 0) return null;
  return (
    <View style={styles.grid}>
      {shortcuts.map(({ entry, partner }, position) => (
        <RedirectionWidget
          key={entry.screen}
          label={entry.title}
          icon={entry.icon}
          partner={partner}
          fullSize={position === shortcuts.length - 1 && position % columns === 0}
          onPress={() => void navigateRootModule(entry.screen, date, entry)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: wx(8) },
  /** Three fit beside each other; fewer share the row. */
  tile: { flexGrow: 1, flexBasis: '27%' },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(8),
    minHeight: wx(72),
    padding: wx(8),
  },
});
