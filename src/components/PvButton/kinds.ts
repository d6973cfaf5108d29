import type { ViewStyle } from 'react-native';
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
  container: ViewStyle;
  labelColor: string;
  disabled?: ViewStyle;
}

const gray = color.text.lightGray;

const getKind = ({ toggle, selected, borderFlat, flatError, flat }: ButtonLook, primary: string): Kind => {
  if (toggle && selected) {
    return {
      container: { padding: wx(11), backgroundColor: primary },
      labelColor: getToneOn(primary),
      disabled: { borderWidth: wx(1), borderColor: gray, backgroundColor: color.transparent },
    };
  }
  if (toggle) {
    return {
      container: {
        padding: wx(11),
        backgroundColor: color.background.white,
        borderWidth: wx(1),
        borderColor: primary,
      },
      labelColor: getTextColor(primary),
      disabled: { borderColor: gray },
    };
  }
  if (borderFlat) {
    return {
      container: {
        padding: wx(12),
        borderWidth: 1,
        borderColor: primary,
        backgroundColor: color.transparent,
      },
      labelColor: getTextColor(primary),
      disabled: { borderColor: gray },
    };
  }
  if (flatError || flat) {
    return {
      container: { padding: wx(4), backgroundColor: color.transparent },
      labelColor: flatError ? getTextColor(primary) : gray,
    };
  }
  return {
    container: { padding: wx(12), borderWidth: 1, borderColor: primary, backgroundColor: primary },
    labelColor: getToneOn(primary),
    disabled: { borderColor: gray, backgroundColor: color.transparent },
  };
};

/** The colours and measures of a button; `toggle` goes before `borderFlat`, that before `flatError` and `flat`. */
export const getButtonKind = (look: ButtonLook, primary: string): Kind => {
  const kind = getKind(look, primary);
  if (!look.isDestructive) return kind;
  const { lightRed } = color.text;
  return {
    ...kind,
    container: { ...kind.container, borderColor: lightRed, backgroundColor: color.mainBackground },
    labelColor: lightRed,
  };
};
