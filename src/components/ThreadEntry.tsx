import type { ReactNode } from 'react';
import { type KeyDownEvent, Pressable, type StyleProp, type ViewStyle } from 'react-native';

interface ThreadEntryProps {
  /** Offers what can be done with it. */
  showActions?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * A comment or a message. What stands in it is read and pressed by itself; a long press anywhere offers its actions, and
 * so does Enter on it: a browser knows no long press of a key.
 */
export const ThreadEntry = ({ showActions, style, children }: ThreadEntryProps) => {
  const pressWithEnter = ({ nativeEvent, target, currentTarget }: KeyDownEvent) => {
    if (nativeEvent.key === 'Enter' && target === currentTarget) showActions?.();
  };
  return (
    <Pressable
      accessible={false}
      role="article"
      tabIndex={showActions ? 0 : -1}
      onLongPress={showActions}
      onKeyDown={pressWithEnter}
      style={style}
    >
      {children}
    </Pressable>
  );
};
