import { Fragment, type ReactNode, type Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvImageTouchable, type PvImageTouchableProps } from '../PvImageTouchable';
import { PvSearchBar, type SearchBarHandle } from '../PvSearchBar';
import { PvFilterOptions, type PvFilterOptionsProps } from './PvFilterOptions';

type FilterIcon = PvImageTouchableProps | { name?: string; renderCustom: () => ReactNode };

interface PvFilterLineProps {
  /** Of its search bar. */
  ref?: Ref<SearchBarHandle>;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  value?: string;
  onFocus?: () => void;
  hideSearch?: boolean;
  /** Empty entries are left out. */
  icons?: (FilterIcon | false | null | undefined)[];
  options?: (PvFilterOptionsProps & { id: string })[];
  optionStyle?: StyleProp<ViewStyle>;
  TopBorder?: boolean;
  bottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The search line above a list, with its buttons and filters. */
export const PvFilterLine = ({
  hideSearch,
  icons = [],
  options = [],
  optionStyle,
  TopBorder,
  bottomBorder,
  style,
  ...searchProps
}: PvFilterLineProps) => {
  const shownIcons = icons.filter((icon) => icon !== false && icon != null);
  return (
    <View style={[TopBorder && gStyles.border.top, bottomBorder && gStyles.border.bottom, style]}>
      <View style={styles.line}>
        {!hideSearch && <PvSearchBar {...searchProps} style={gStyles.utils.flex1} />}
        {shownIcons.map((icon, place) =>
          'renderCustom' in icon ? (
            <Fragment key={icon.name ?? place}>{icon.renderCustom()}</Fragment>
          ) : (
            <PvImageTouchable key={icon.name} size={wx(24)} containerStyle={styles.icon} {...icon} />
          ),
        )}
      </View>
      {options.length > 0 && (
        <View style={styles.options}>
          {options.map(({ id, ...option }) => (
            <PvFilterOptions key={id} containerStyle={optionStyle} {...option} />
          ))}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  icon: { marginRight: 16 },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
