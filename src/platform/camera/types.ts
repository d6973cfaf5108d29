import type { StyleProp, ViewStyle } from 'react-native';

export interface CodeCameraProps {
  /** Else it rests, and reads nothing. */
  isActive: boolean;
  /** Called again and again while a code is in sight. */
  onCode: (text: string) => void;
  style?: StyleProp<ViewStyle>;
}
