import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { color, wx } from '~/theme';
import { t } from '~/translations';

export interface PostAdditions {
  openPreview: () => void;
  onAddPhotoPress: () => void;
  openPoll: () => void;
  isPollDisabled: boolean;
}

/** What can be done with a post beside writing it, by the name of its picture. */
export const listAdditions = ({ openPreview, onAddPhotoPress, openPoll }: PostAdditions) => [
  { name: 'views', label: t('PREVIEW_POST'), onPress: openPreview },
  { name: 'noImage', label: t('ADD_PHOTO'), onPress: onAddPhotoPress },
  { name: 'polls', label: t('POLLS_OP_PH'), onPress: openPoll },
];

export const AddButtons = (additions: PostAdditions) => (
  <View style={styles.buttons}>
    {listAdditions(additions).map(({ name, label, onPress }) => (
      <PvImageTouchable
        key={name}
        name={name}
        color={color.text.lightDark}
        aria-label={label}
        onPress={onPress}
        disabled={name === 'polls' && additions.isPollDisabled}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: wx(24), paddingHorizontal: wx(16) } });
