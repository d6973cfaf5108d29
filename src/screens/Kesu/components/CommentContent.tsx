import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { PVReactionModal } from '~/components/PVReactionModal';
import { PvImage } from '~/components/PvImage';
import { PvReactHook } from '~/components/PvReactHook';
import { PvReactInfo } from '~/components/PvReactInfo';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { ThreadEntry } from '~/components/ThreadEntry';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { createDovraDate } from '~/core/dates';
import { useMinute } from '~/core/hooks';
import { getUserName } from '~/core/people';
import type { CommentFragment } from '~/graphql';
import { useBlockedContent } from '~/server/usersService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

const likes = 'kesuComments';

/** It follows the clock, and its comment needn't be drawn again for that. */
const CommentTime = ({ comment: { createdAt, updatedAt } }: { comment: CommentFragment }) => {
  useMinute();
  const time = createDovraDate(createdAt ?? undefined).fromNow();
  const text = (updatedAt ?? 0) > (createdAt ?? 0) ? `${time} (${t('EDITED')})` : time;
  return <PvText title={text} numberOfLines={1} style={[gStyles.text.gray12, gStyles.utils.flex1]} />;
};

const Reactions = ({ comment: { _id: commentId, like } }: { comment: CommentFragment }) => {
  const sheet = useRef<{ dismiss(): void }>(undefined);
  if (!like?.count?.total) return null;
  return (
    <BottomSelectInput
      modalTitle={t('REACTIONS')}
      renderTrigger={() => (
        <View style={styles.reactions}>
          <PvReactInfo mode="comment" likeCount={like.count} userOption={like.userOption} />
        </View>
      )}
      renderBody={() => <PVReactionModal module={likes} postId={commentId} modalRef={sheet.current} />}
      renderBodyRootElement={FullBody}
      myRef={(handle) => {
        sheet.current = handle;
      }}
    />
  );
};

/** The list in the sheet scrolls by itself. */
const FullBody = ({ children }: { children?: React.ReactNode }) => <View style={gStyles.utils.flex1}>{children}</View>;

interface CommentContentProps {
  comment: CommentFragment;
  isDeleted: boolean;
  /** Called on a long press. */
  openActionSheet: (comment: CommentFragment) => void;
}

/** One comment under a post. */
export const CommentContent = memo(({ comment, isDeleted, openActionSheet }: CommentContentProps) => {
  const { primary } = useCondoColors();
  if (useBlockedContent(comment._id)) return null;
  const { createdBy, text, like } = comment;
  return (
    <ThreadEntry showActions={isDeleted ? undefined : () => openActionSheet(comment)} style={styles.row}>
      <PvUserAvatar message forUser={createdBy ?? undefined} />
      <View style={gStyles.utils.flex1}>
        <View style={styles.bubble}>
          <PvText title={getUserName(createdBy)} numberOfLines={1} style={gStyles.text.bold14} />
          {isDeleted ? (
            <View style={styles.deleted}>
              <PvImage name="trash" size={wx(16)} color={color.text.secondary} />
              <PvText title={t('DELETE_COMMENT_PLACEHOLDER')} style={[gStyles.text.gray14, styles.italic]} />
            </View>
          ) : (
            <PvText hyperlink title={text ?? ''} style={gStyles.text.gray14} />
          )}
        </View>
        {!isDeleted && (
          <View style={styles.footer}>
            <PvReactHook
              hideIcon
              entity={comment}
              userLike={like?.userOption}
              module={likes}
              textStyle={{ color: like?.userOption ? getTextColor(primary) : color.text.lightGray }}
            />
            <CommentTime comment={comment} />
            <Reactions comment={comment} />
          </View>
        )}
      </View>
    </ThreadEntry>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingTop: wx(8) },
  bubble: { gap: wx(4), padding: wx(12), borderRadius: wx(16), backgroundColor: color.background.gray },
  deleted: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
  italic: { fontStyle: 'italic' },
  footer: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: wx(12), paddingHorizontal: wx(12) },
  reactions: { minWidth: 44, height: 44, justifyContent: 'center', alignItems: 'flex-end' },
});
