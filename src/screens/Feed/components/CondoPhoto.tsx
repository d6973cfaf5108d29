import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { getCondoPhotoURL, useCondo } from '~/core/buildings';
import { gStyles } from '~/theme';

/** The photo of the selected building, and whether it is still on its way. */
export const useCondoPhoto = () => {
  const photo = getCondoPhotoURL(useCondo());
  const [shown, setShown] = useState<string>();
  return { photo, isLoading: photo !== undefined && shown !== photo, onShown: () => setShown(photo) };
};

interface CondoPhotoProps extends ReturnType<typeof useCondoPhoto> {
  style: StyleProp<ViewStyle>;
}

/** The product's own sign stands in for a building without a photo. */
export const CondoPhoto = ({ photo, isLoading, onShown, style }: CondoPhotoProps) => (
  <View style={style}>
    {photo ? (
      <PvImage
        isRawUrl
        name={photo}
        resizeMode="cover"
        testID="main-logo"
        onLoadEnd={onShown}
        style={gStyles.utils.wh100}
      />
    ) : (
      <PvImage name="logo_and_text" testID="main-logo" style={gStyles.utils.wh100} />
    )}
    <PvSpinner visible={isLoading} />
  </View>
);
