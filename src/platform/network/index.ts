import NetInfo from '@react-native-community/netinfo';

/** Whether the device has a network now; what can't be told counts as one. */
export const hasNetwork = async () => (await NetInfo.fetch()).isConnected !== false;

/** Tells at each change whether the device has a network; answers what ends it. */
export const watchNetwork = (onChange: (isOnline: boolean) => void) =>
  NetInfo.addEventListener(({ type }) => onChange(type !== 'none'));
