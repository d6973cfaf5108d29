import { type ComponentProps, createContext, useContext } from 'react';
import {
  type KeyDownEvent,
  type KeyEvent,
  type KeyUpEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

export interface PvTouchableProps extends Omit<ComponentProps<typeof Pressable>, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** Whether a button is on; `aria-selected` says the same. */
  'aria-pressed'?: boolean;
}

export const InsideTouchable = createContext(false);

// Screen readers and browsers know no button inside a button: only the outer one is announced and takes the focus.
const silent = { role: undefined, accessible: false, tabIndex: -1 } as const;

/** A phone calls a button that is on selected, a browser pressed. Each hears only its own word. */
const getButtonState = (isOn?: boolean) =>
  isOn === undefined
    ? undefined
    : { 'aria-selected': undefined, 'aria-pressed': isOn, accessibilityState: { selected: isOn } };

// Of the keys that press these in a browser, Enter is already heard of.
const spaceRoles = ['checkbox', 'radio', 'switch', 'tab'];

/** A browser knows no long press of a key. The one that opens context menus takes its place. */
const isMenuKey = ({ key, shiftKey }: KeyEvent) => key === 'ContextMenu' || (key === 'F10' && shiftKey);

/** On Windows, browsers open their menu when that key is released. */
const keepMenuShut = (event: KeyUpEvent) => {
  if (isMenuKey(event.nativeEvent)) event.preventDefault();
};

/** Anything that can be pressed: it fades under the finger, and is a button for screen readers unless told otherwise. */
export const PvTouchable = ({ style, ...pressableProps }: PvTouchableProps) => {
  const isNested = useContext(InsideTouchable);
  const { role = 'button', onPress, onLongPress, disabled } = pressableProps;
  const takesSpace = spaceRoles.includes(role);
  const pressWithKey = (event: KeyDownEvent) => {
    const isSpace = takesSpace && event.nativeEvent.key === ' ';
    const isLong = onLongPress && isMenuKey(event.nativeEvent);
    if (disabled || !(isSpace || isLong)) return;
    event.preventDefault(); // would scroll the page, or open the browser's own menu
    (isSpace ? onPress : onLongPress)?.(event as never);
  };
  return (
    <InsideTouchable value={true}>
      <Pressable
        {...pressableProps}
        {...(role === 'button' && getButtonState(pressableProps['aria-pressed'] ?? pressableProps['aria-selected']))}
        role={role}
        onKeyDown={takesSpace || onLongPress ? pressWithKey : undefined}
        onKeyUp={onLongPress ? keepMenuShut : undefined}
        {...(isNested && silent)}
        style={({ pressed }) => [style, pressed && !pressableProps.disabled && styles.pressed]}
      />
    </InsideTouchable>
  );
};

/** Lets a small mark be pressed on 44 by 44 points without taking more room than it is drawn in. */
export const touchArea = (width: number, height = width): ViewStyle => {
  const [x, y] = [width, height].map((side) => Math.max((44 - side) / 2, 0)) as [number, number];
  return { paddingHorizontal: x, marginHorizontal: -x, paddingVertical: y, marginVertical: -y };
};

const styles = StyleSheet.create({ pressed: { opacity: 0.4 } });
