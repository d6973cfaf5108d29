import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { getCondoPhotoURL, useCondo, useCondoColors } from '~/core/buildings';
import { RemoteImage } from '~/platform/image';
import { Shortcuts } from '~/shell/shortcuts/Shortcuts';
import { color, gStyles, wx } from '~/theme';
import { space } from '~/theme/design';
import { ImageHeight } from '../headerMeasures';

/** The building's photo with the shortcuts, above the posts. */
export const KesuNewHeader = () => {
  const condo = useCondo();
  const { primary } = useCondoColors();
  const photo = getCondoPhotoURL(condo);
  const [missing, setMissing] = useState<string>();
  return (
    <View style={styles.header}>
      {photo ? (
        // Its place is there in the building's colour before the photo is.
        <View style={[styles.picture, missing !== photo && { backgroundColor: primary }]}>
          <RemoteImage
            source={{ uri: photo }}
            contentFit="cover"
            transition={200}
            onError={() => setMissing(photo)}
            accessibilityLabel={condo.name ?? ''}
            style={gStyles.utils.wh100}
          />
        </View>
      ) : (
        <PvImage name="logo_and_text" style={styles.picture} />
      )}
      <View style={styles.shortcuts}>
        <Shortcuts />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  header: { paddingBottom: space('2xs'), backgroundColor: color.background.white },
  picture: { width: '100%', height: wx(ImageHeight) },
  // They lie over the lower edge of the photo.
  shortcuts: { marginTop: -space(9) },
});
