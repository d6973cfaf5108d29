/*
 * Presents the gym from two sources: its welcome texts and photo, loaded here, and its activities,
 * handed in by the caller. Only the loading of the texts holds the page back; if it fails, a retry
 * takes the place of the words while the activities and the planning button stay usable. An
 * activity opens its own screen, which gets the same `goToPlanning` and so leads back to the same
 * planning.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GymPhoto } from './components/GymPhoto';
import { type GymActivity, getClubLabels } from './tcgService';

interface ClubDetailProps {
  /**
   * While `data` is undefined the heading stands without rows.
   */
  activities: { data?: GymActivity[] };
  /** Closes what lies over the gym's home, and shows the planning there: of one activity if one is given. */
  goToPlanning: (activity?: GymActivity) => void;
}

/** How the gym presents itself, and what it teaches. */
const ClubDetailScreen = ({ activities, goToPlanning }: ClubDetailProps) => {
  const { id: condoId } = useCondo();
  const { data, isLoading, hasFailed, retry } = useLoadable(() => getClubLabels(condoId, 'Welcome'), [condoId]);
  // Stands below the hooks, since React needs the same hooks in the same order at each render.
  if (isLoading) return <PvSpinner visible />;

  // Missing labels, no photo list and an empty one all give undefined, and then no photo is drawn.
  const photo = data?.photos?.[0]?.url;
  // The planning button calls `goToPlanning` through a function of its own: passed directly, it
  // would take the press event for an activity. Each row, by contrast, passes its activity on, and
  // one without a name shows as '-'.
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        {photo && <GymPhoto address={photo} />}
        {hasFailed ? (
          <LoadFailure isFooter onRetry={() => void retry()} />
        ) : (
          <View style={styles.words}>
            <PvText title={data?.title} style={gStyles.text.bold16} />
            <PvText title={data?.text} style={gStyles.text.regular16} />
          </View>
        )}
        <View>
          <PvHeader title={t('TCG__AVAILABLE_COURSES')} />
          {activities.data?.map((activity) => (
            <PvArrowContainer
              key={activity._id}
              paddingHorizontal={16}
              onPress={() =>
                void pushScreen({ screen: 'dizEruveroruRar.activity.detail', passProps: { activity, goToPlanning } })
              }
            >
              <PvText title={activity.name || '-'} style={gStyles.text.regular16} />
            </PvArrowContainer>
          ))}
        </View>
        <PvButton title={t('TCG__ACCESS_PLANNING')} onPress={() => goToPlanning()} style={gStyles.mh16} />
      </ScrollView>
    </PvPageContent>
  );
};
export default ClubDetailScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingBottom: wx(24) },
  words: { gap: wx(8), paddingHorizontal: wx(16) },
});
