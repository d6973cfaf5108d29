/*
 * Shows the poll of a post in the making, with options that cannot be pressed. If the poll may
 * still change, there are buttons to delete and to edit it; if not, a lock and a notice take their
 * place. Both actions are left to the parent.
 */
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PollData } from '../kesuPost';
import { PollItem } from './PollItem';

interface PollPreviewProps {
  options: PollData['options'];
  openPoll: () => void;
  removePoll: () => void;
  /** Of the post that is being edited. */
  postId?: string;
  /** That post is still planned. */
  editable: boolean;
}

/** The poll of a post that is being written. */
export const PollPreview = ({ options, openPoll, removePoll, postId, editable }: PollPreviewProps) => {
  // A new post has no id, so its poll can change whatever editable says. Once there is an id,
  // editable alone decides.
  const canChange = !postId || editable;
  const remove = () => {
    // Has to come before removePoll: it applies to the next layout change, which then fades over
    // 300 milliseconds.
    LayoutAnimation.configureNext(LayoutAnimation.create(300, 'easeOut', 'opacity'));
    removePoll();
  };
  // Every option is disabled, so none needs an onVote. With canChange they appear as dimmed
  // checkboxes, without it as plain text.
  return (
    <View style={styles.box}>
      {canChange ? (
        <PvImageTouchable
          name="deleteTimeSlot"
          aria-label={`${t('DELETE')}, ${t('POLL')}`}
          onPress={remove}
          containerStyle={styles.remove}
        />
      ) : (
        <View style={styles.locked}>
          <PvImage name="lock" size={wx(24)} />
          <PvText title={t('POLL_NOT_EDITABLE')} style={[gStyles.text.gray14, gStyles.utils.flex1]} />
        </View>
      )}
      {options.map(({ key, option }) => (
        <PollItem key={key} keyItem={key} option={option} disabled editable={canChange} />
      ))}
      {canChange && <PvButton borderFlat title={t('EDIT_POLL')} onPress={openPoll} />}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { ...gStyles.border.bordered, gap: wx(8), padding: wx(16), borderRadius: wx(8) },
  // On the corner of the box.
  remove: {
    position: 'absolute',
    zIndex: 1,
    top: -wx(12),
    right: -wx(12),
    borderRadius: wx(12),
    backgroundColor: color.mainBackground,
  },
  locked: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
