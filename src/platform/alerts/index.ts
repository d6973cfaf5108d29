import { Alert } from 'react-native';
import type { PlatformAlert } from './types';

export type { PlatformAlert } from './types';

export const openAlert = ({ title = '', message, buttons, cancelable, onDismiss }: PlatformAlert) =>
  Alert.alert(title, message, buttons, { cancelable, onDismiss });
