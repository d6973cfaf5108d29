import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { getCondoPhotoURL, useCondo } from '~/core/buildings';
import { ShortCutOverlap, ShortcutBubbles, ShortcutHeight } from '~/shell/shortcuts/ShortcutBubbles';
import { color, gStyles, wx } from '~/theme';

const photoHeight = 311;
export const HeaderHeight = wx(photoHeight + ShortcutHeight - ShortCutOverlap + 36);

/** The building's photo with the round shortcuts. */
export const ActivityHeader = () => {
  const photo = getCondoPhotoURL(useCondo());
  const [shown, setShown] = useState<string>();
  const isLoading = photo !== undefined && shown !== photo;
  return (
    <View style={styles.header}>
      <View style={styles.photo}>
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
      <ShortcutBubbles loadingCondoImage={isLoading} />
    </View>
  );
};

const styles = StyleSheet.create({
  header: { height: HeaderHeight, backgroundColor: color.background.white },
  photo: { height: wx(photoHeight) },
});
