import { Alert, AppState, Platform } from 'react-native';
import { awaitForeground } from '../appState';
import type { PlatformAlert } from './types';

export type { PlatformAlert } from './types';

export const openAlert = ({ title = '', message, buttons, cancelable, onDismiss }: PlatformAlert) => {
  const open = () => Alert.alert(title, message, buttons, { cancelable, onDismiss });
  // Android drops what is asked for meanwhile, and whoever asked would wait for ever.
  if (Platform.OS === 'android' && AppState.currentState === 'background') void awaitForeground().then(open);
  else open();
};
