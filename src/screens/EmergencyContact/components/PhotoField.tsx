import { StyleSheet, View } from 'react-native';
import { FilePicker } from '~/components/FilePicker';
import { useField } from '~/components/Form/FormContext';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { PvFilePickerErrorManagement } from '~/core/files';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ContactPhoto } from '../contactRules';

/** The contact's photo, or the place for one; a press chooses another. */
export const PhotoField = () => {
  const { primary } = useCondoColors();
  const { value, onChange } = useField({ name: 'avatar' });
  const photo = value as ContactPhoto | undefined;
  const shown = photo && !('removeAvatar' in photo) ? photo : undefined;
  const choose = async () => {
    try {
      onChange(await FilePicker.showPicker({ mediaType: 'photo', showRemovePhoto: Boolean(shown?.mime) }));
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };
  return (
    <PvTouchable style={styles.photo} aria-label={t('ADD_PROFILE_PICTURE')} onPress={choose}>
      {shown ? (
        <PvUserAvatar
          veryLarge
          loadingIndicator
          disableContactBtn
          forUser={{ avatar: shown }}
          section="emergencyContact"
        />
      ) : (
        <View style={[styles.place, { backgroundColor: primary }]}>
          <PvText title={t('ADD_PROFILE_PICTURE')} style={[styles.text, { color: getToneOn(primary) }]} />
        </View>
      )}
      <View style={[styles.camera, { backgroundColor: primary }]}>
        <PvImage name="camera" size={wx(20)} color={getToneOn(primary)} />
      </View>
    </PvTouchable>
  );
};

const size = wx(144);

const styles = StyleSheet.create({
  photo: { alignSelf: 'center' },
  place: { ...gStyles.utils.flexCenter, width: size, height: size, borderRadius: size / 2, padding: wx(16) },
  text: { ...gStyles.text.regular14, textAlign: 'center' },
  camera: {
    ...gStyles.utils.flexCenter,
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 2,
    borderColor: color.background.white,
  },
});
