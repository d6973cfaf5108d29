import { Platform, View, type ViewProps } from 'react-native';
import { useAnnouncement } from './useAnnouncement';

interface LiveViewProps extends Omit<ViewProps, 'aria-live' | 'role'> {
  role?: 'alert' | 'status';
  /** What iPhones say; without it, what is in it has to speak by itself. */
  text?: string;
}

/** Tells something while the user is busy elsewhere: screen readers say it when it comes, and when it changes. */
export const LiveView = ({ role, text, ...props }: LiveViewProps) => {
  useAnnouncement(text);
  const isKnownByRole = role && Platform.OS === 'web';
  return (
    <View
      {...props}
      role={role}
      aria-live={isKnownByRole ? undefined : role === 'alert' ? 'assertive' : 'polite'}
      collapsable={false} // Android leaves out views that draw nothing
    />
  );
};
