import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { getTextColor, getToneOn } from '~/core/colors';
import { color, wx } from '~/theme';

export interface ButtonLook {
  toggle?: boolean;
  selected?: boolean;
  borderFlat?: boolean;
  flatError?: boolean;
  flat?: boolean;
  isDestructive?: boolean;
}

interface Kind {
  container: StyleProp<ViewStyle>;
  labelColor: string;
  disabled?: ViewStyle;
}

const gray = color.text.lightGray;

const getKind = ({ toggle, selected, borderFlat, flatError, flat }: ButtonLook, primary: string): Kind => {
  if (toggle && selected) {
    return {
      container: [styles.chosen, { backgroundColor: primary }],
      labelColor: getToneOn(primary),
      disabled: { borderWidth: wx(1), borderColor: gray, backgroundColor: color.transparent },
    };
  }
  if (toggle) {
    return {
      container: [styles.toggle, { borderColor: primary }],
      labelColor: getTextColor(primary),
      disabled: { borderColor: gray },
    };
  }
  if (borderFlat) {
    return {
      container: [styles.outlined, { borderColor: primary }],
      labelColor: getTextColor(primary),
      disabled: { borderColor: gray },
    };
  }
  if (flatError || flat) {
    return { container: styles.flat, labelColor: flatError ? getTextColor(primary) : gray };
  }
  return {
    container: [styles.raised, { borderColor: primary, backgroundColor: primary }],
    labelColor: getToneOn(primary),
    disabled: { borderColor: gray, backgroundColor: color.transparent },
  };
};

/** The colours and measures of a button; `toggle` goes before `borderFlat`, that before `flatError` and `flat`. */
export const getButtonKind = (look: ButtonLook, primary: string): Kind => {
  const kind = getKind(look, primary);
  return look.isDestructive
    ? { ...kind, container: [kind.container, styles.destructive], labelColor: color.text.lightRed }
    : kind;
};

// Written inline, a browser would put the padding before the one for the sides that a screen gives.
const styles = StyleSheet.create({
  chosen: { padding: wx(11) },
  toggle: { padding: wx(11), borderWidth: wx(1), backgroundColor: color.background.white },
  outlined: { padding: wx(12), borderWidth: 1, backgroundColor: color.transparent },
  flat: { padding: wx(4), backgroundColor: color.transparent },
  raised: { padding: wx(12), borderWidth: 1 },
  destructive: { borderColor: color.text.lightRed, backgroundColor: color.mainBackground },
});
