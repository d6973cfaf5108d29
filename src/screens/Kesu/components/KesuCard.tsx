import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PVLinkPreview } from '~/components/PVLinkPreview';
import { PvImage } from '~/components/PvImage';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { usePermission } from '~/core/buildings';
import { createDovraDate } from '~/core/dates';
import { useBlockedContent } from '~/server/usersService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getDocuments } from '../kesuMedia';
import { isAnnouncement, isPublished, type KesuListItem } from '../kesuPost';
import { getPlannedDate, type KesuSearch } from '../kesuSearch';
import { usePostRights } from '../postRights';
import { AttachmentsContainer } from './AttachmentsContainer';
import { KesuCardHeader } from './KesuCardHeader';
import { PollComponent } from './PollComponent';
import { type PostAction, PostMenu } from './PostMenu';
import { PVGalleryTileView } from './PVGalleryTileView';

export interface KesuCardProps {
  kesuPost: KesuListItem;
  commentCount: number;
  condoId?: string | null;
  /** The user may pin posts. */
  enablePin?: boolean;
  searchBy: KesuSearch;
  /** Stands out in the text. */
  highlightedText: string;
  /** Does what the user has chosen from the card's menu. */
  cardHeaderAction: (action: PostAction, post: KesuListItem) => void;
  openDetails: (post: KesuListItem) => void;
}

const PlannedBanner = ({ date }: { date: string | number }) => (
  <View style={styles.line}>
    <PvImage name="clock" size={wx(16)} color={color.text.lightGray} />
    <PvText
      title={`${t('FEED__SCHEDULED_FOR')} ${createDovraDate(date).format(t('DATE_FORMAT_FEED_SCHEDULE'))}`}
      style={gStyles.text.gray14}
    />
  </View>
);

const Reach = ({ count }: { count?: number | null }) => (
  <View style={[styles.line, gStyles.ph16]}>
    <PvImage name="polls" size={wx(20)} />
    <PvText
      title={`${count ?? ''} ${t('FEED__ANNOUNCEMENT_REACHED_PEOPLE', { count: count ?? 0 })}`.trim()}
      style={gStyles.text.regular12}
    />
  </View>
);

/** A post in the list. */
export const KesuCard = memo((props: KesuCardProps) => {
  const { kesuPost: post, commentCount, condoId, enablePin = false, searchBy, highlightedText } = props;
  const { _id: postId, attachments, poll, isCommentable } = post;
  const { seesReach } = usePostRights(post, condoId);
  const canComment = usePermission('kesu.comment');
  if (useBlockedContent(postId)) return null;

  const isLive = isPublished(post);
  const options = poll?.options ?? [];
  const plannedDate = getPlannedDate(searchBy, post);
  const open = () => props.openDetails(post);
  return (
    // Not a button: what is inside can be reached, and the comments lead to the same place.
    <Pressable accessible={false} tabIndex={-1} onPress={open} style={styles.card} testID={`post.${postId}`}>
      <View style={styles.content}>
        {plannedDate && <PlannedBanner date={plannedDate} />}
        <KesuCardHeader
          kesuPost={post}
          addAnnouncement={isAnnouncement(post)}
          actionButton={
            <View style={styles.actions}>
              {post.pin && <PvImage name="pinActivated" size={wx(24)} aria-label={t('PINNED_POST')} />}
              <PostMenu
                post={post}
                condoId={condoId}
                canPin={enablePin}
                isPinned={post.pin}
                onAction={(action) => props.cardHeaderAction(action, post)}
              />
            </View>
          }
        />
        <PvRichTextViewer cutText message={post.message} highlightedText={highlightedText} />
      </View>
      {attachments?.length ? (
        <PVGalleryTileView medias={attachments} />
      ) : (
        <PVLinkPreview text={post.message ?? ''} urlPreview={post.urlPreview} style={gStyles.mh16} />
      )}
      {options.length > 0 && (
        <View style={styles.content}>
          <PollComponent
            module="kesu"
            items={options}
            parentId={postId}
            forceSingle={!poll?.multipleVotesAllowed}
            disabled={!isLive}
          />
        </View>
      )}
      {getDocuments(attachments ?? []).length > 0 && (
        <View style={styles.content}>
          <AttachmentsContainer attachments={attachments} />
        </View>
      )}
      {seesReach && <Reach count={post.postMetrics?.uniqueViews} />}
      {isLive && (
        <PvSocialFooter
          module="kesu"
          entity={post}
          userLike={post.like}
          counter={commentCount}
          hideCounter={!isCommentable}
          disableComments={!isCommentable || !canComment}
          hideClicks
          openComments={open}
        />
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: {
    ...gStyles.border.vertical,
    marginTop: wx(8),
    paddingVertical: wx(12),
    gap: wx(12),
    backgroundColor: color.mainBackground,
  },
  content: { paddingHorizontal: wx(16), gap: wx(12) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  actions: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
