/*
 * Shows the photo, name and description of an activity that it is handed whole, so it loads
 * nothing and has no waiting or failed state. The button hands the same activity back through
 * `goToPlanning`, which leaves the navigation to the caller.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GymPhoto } from './components/GymPhoto';
import type { GymActivity } from './tcgService';

interface ActivityDetailProps extends Pick<ScreenProps, 'setNavTitle'> {
  activity: GymActivity;
  /**
   * Gets the whole activity, not just its id, so the caller needs no lookup.
   */
  goToPlanning: (activity: GymActivity) => void;
}

/** What an activity is about, and the way to its classes. */
const ActivityDetailScreen = ({ activity, goToPlanning, setNavTitle }: ActivityDetailProps) => {
  const { name, description, image } = activity;
  // The title belongs to the navigation outside this component, so it is set after the render and
  // again whenever the name changes.
  useEffect(() => setNavTitle(name), [name, setNavTitle]);
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <GymPhoto address={image} />
        <View style={styles.words}>
          <PvText title={name} style={gStyles.text.bold16} />
          <PvText title={description} style={gStyles.text.regular16} />
        </View>
        <PvButton title={t('TCG__ACCESS_PLANNING')} onPress={() => goToPlanning(activity)} style={gStyles.mh16} />
      </ScrollView>
    </PvPageContent>
  );
};
export default ActivityDetailScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingBottom: wx(24) },
  words: { gap: wx(8), paddingHorizontal: wx(16) },
});
