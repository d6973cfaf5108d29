import NetInfo from '@react-native-community/netinfo';

// Whether the servers answer is told by their own connections; the check would ask a strange address again and again.
NetInfo.configure({ reachabilityShouldRun: () => false });

/** Whether the device has a network now; what can't be told counts as one. */
export const hasNetwork = async () => (await NetInfo.fetch()).isConnected !== false;

/** Tells at each change whether the device has a network; answers what ends it. */
export const watchNetwork = (onChange: (isOnline: boolean) => void) => {
  let former: string | undefined;
  return NetInfo.addEventListener(({ type }) => {
    if (former && former !== type) onChange(type !== 'none');
    former = type; // the first one only tells how things are
  });
};
