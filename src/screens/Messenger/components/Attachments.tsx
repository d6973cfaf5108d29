/*
 * Stacks a message's files as previews in one block, to the right for the user's own and to the
 * left for others'. Position in the list decides which corners are round, and authorship decides
 * the side and the colours.
 */
import { StyleSheet, View } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import type { CondoPalette } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { color, wx } from '~/theme';
import type { ConversationMessage } from '../conversation';
import { bubbleRadius, bubbleWidth } from './bubbleStyles';

export interface AttachmentsProps {
  message: ConversationMessage;
  customColor: CondoPalette;
  /** Under which the files are stored. */
  section?: string;
  onLongPress: (message: ConversationMessage) => void;
}

/** The files of a message as one block: on its author's side only the outer corners are round. */
export const Attachments = ({ message, customColor, section, onLongPress }: AttachmentsProps) => {
  const { attachments = [], userId } = message;
  // No files, no view, so a message of text alone gets no empty block.
  if (attachments.length === 0) return null;
  const isOwn = userId === Meteor.userId;
  // With three own files, the first gets a round top right corner, the second none on that side
  // and the third a round bottom right one. A single file is both first and last and gets both.
  // These values come last in the style array, because they must override the `borderRadius` that
  // rounds all corners.
  const getCorners = (index: number) => {
    const top = index === 0 ? bubbleRadius : 0;
    const bottom = index === attachments.length - 1 ? bubbleRadius : 0;
    return isOwn
      ? { borderTopRightRadius: top, borderBottomRightRadius: bottom }
      : { borderTopLeftRadius: top, borderBottomLeftRadius: bottom };
  };
  const { primary } = customColor;
  return (
    <View style={[styles.files, isOwn && styles.own]}>
      {attachments.map((attachment, index) => (
        <PvFilePreview
          key={attachment.fileId}
          attachment={attachment}
          fileGroup={attachments}
          section={attachment.source ?? section}
          width={bubbleWidth}
          loadingWidth={bubbleWidth}
          loadingHeight={wx(180)}
          displayDocumentMedium
          isCurrentUserMessenger={isOwn}
          spinnerColor={isOwn ? color.text.lightGray : primary}
          onLongPress={() => onLongPress(message)}
          style={[styles.file, { backgroundColor: isOwn ? primary : color.background.white }, getCorners(index)]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  files: { alignItems: 'flex-start', gap: 2 },
  own: { alignItems: 'flex-end' },
  file: { borderRadius: bubbleRadius },
});
