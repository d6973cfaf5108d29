import { StyleSheet, View } from 'react-native';
import { ShortCutOverlap, ShortcutBubbles, ShortcutHeight } from '~/shell/shortcuts/ShortcutBubbles';
import { color, wx } from '~/theme';
import { CondoPhoto, useCondoPhoto } from './CondoPhoto';

const photoHeight = 311;
export const HeaderHeight = wx(photoHeight + ShortcutHeight - ShortCutOverlap + 36);

/** The building's photo with the round shortcuts. */
export const ActivityHeader = () => {
  const photo = useCondoPhoto();
  return (
    <View style={styles.header}>
      <CondoPhoto {...photo} style={styles.photo} />
      <ShortcutBubbles loadingCondoImage={photo.isLoading} />
    </View>
  );
};

const styles = StyleSheet.create({
  header: { height: HeaderHeight, backgroundColor: color.background.white },
  photo: { height: wx(photoHeight) },
});
