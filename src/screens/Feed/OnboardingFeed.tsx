import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { isInOnboarding } from '~/navigation/firstScreen';
import { startSinglePageApp } from '~/navigation/operations';
import { Dovralink } from '~/server/signIn';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { CondoPhoto, useCondoPhoto } from './components/CondoPhoto';

/** The home of somebody whose access is still being prepared. */
const OnboardingFeed = () => {
  const photo = useCondoPhoto();
  const { attempt } = useAttempt();
  const user = useUser();
  const isPrepared = Boolean(user._id) && !isInOnboarding(user);
  useEffect(() => {
    if (isPrepared) void startSinglePageApp();
  }, [isPrepared]);
  return (
    <PvPageContent border style={styles.page}>
      <CondoPhoto {...photo} style={styles.picture} />
      {!photo.isLoading && (
        <PvEmptyData
          displayNoDataImage={false}
          title={t('FEED_NEW_ONBOARDING')}
          subtitle={t('FEED_NEW_ONBOARDING_SUB')}
          buttonText={t('LOGOUT')}
          onPress={() => attempt(() => Dovralink.logout())}
        />
      )}
    </PvPageContent>
  );
};
export default OnboardingFeed;

const styles = StyleSheet.create({
  page: { backgroundColor: color.background.gray },
  picture: { height: wx(311), backgroundColor: color.background.white },
});
