import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { getCondoPhotoURL, useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { Dovralink } from '~/server/signIn';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** The home of somebody whose access is still being prepared. */
const OnboardingFeed = () => {
  const photo = getCondoPhotoURL(useCondo());
  const [shown, setShown] = useState<string>();
  const { attempt } = useAttempt();
  const isLoading = photo !== undefined && shown !== photo;
  return (
    <PvPageContent border style={styles.page}>
      <View style={styles.picture}>
        {photo ? (
          <PvImage
            isRawUrl
            name={photo}
            resizeMode="cover"
            testID="main-logo"
            onLoadEnd={() => setShown(photo)}
            style={gStyles.utils.wh100}
          />
        ) : (
          <PvImage name="logo_and_text" testID="main-logo" style={gStyles.utils.wh100} />
        )}
        <PvSpinner visible={isLoading} />
      </View>
      {!isLoading && (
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
