import type { StyleProp, ViewStyle } from 'react-native';

/** The device has no camera, or the user hasn't allowed its use. */
export type CameraProblem = 'missing' | 'refused';

export interface CodeCameraProps {
  /** Else it rests, and reads nothing. */
  isActive: boolean;
  /** Called again and again while a code is in sight. */
  onCode: (text: string) => void;
  /** Called with nothing when the camera works after all. */
  onProblem: (problem?: CameraProblem) => void;
  style?: StyleProp<ViewStyle>;
}
