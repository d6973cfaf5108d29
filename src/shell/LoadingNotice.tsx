import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { loadingScreens } from '~/navigation/openings';
import { rootTab } from '~/navigation/rootTab';
import { useStream } from '~/server/meteor/hooks';
import { color } from '~/theme';

/** A screen that opens sooner needs no notice. */
const patience = 100;

/** Shows that a tap was heard while the screen that it opens still loads. A tab that waits has a spinner of its own. */
export const LoadingNotice = () => {
  const isTabWaiting = useStream(rootTab, () => rootTab.value.isWaiting);
  const isLoading = useStream(loadingScreens, () => loadingScreens.value.length > 0) && !isTabWaiting;
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setLate(true), patience);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isLoading]);
  if (!isLate) return null;
  return (
    <View style={styles.place}>
      <View style={styles.card}>
        <PvSpinner visible isRelative />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  card: {
    width: 72,
    height: 72,
    borderRadius: 36,
    backgroundColor: color.background.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.2)',
  },
});
