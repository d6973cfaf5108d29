import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PVLinkPreview } from '~/components/PVLinkPreview';
import { PvImage } from '~/components/PvImage';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { checkUserHasRight } from '~/core/buildings';
import { useMinute } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { describePostTime } from '../describePostTime';
import { getDocuments } from '../kesuMedia';
import { isAnnouncement, isPublished, type KesuPost } from '../kesuPost';
import { usePostRights } from '../postRights';
import { AttachmentsContainer } from './AttachmentsContainer';
import { CustomHeader } from './CustomHeader';
import { PollComponent } from './PollComponent';
import { PVGalleryTileView } from './PVGalleryTileView';

interface KesuDetailProps {
  kesuPost: KesuPost;
  /** Where the post is read. */
  condoId: string;
  onBack: () => void;
  /** Called by the comment button. */
  openComments: () => void;
  /** The button of the header. */
  children?: ReactNode;
}

const ReachBand = ({ count }: { count?: number | null }) => (
  <View style={styles.reach}>
    <PvImage name="polls" size={wx(24)} />
    <View>
      <PvText title={`${count ?? ''}`} style={gStyles.text.bold14} />
      <PvText title={t('FEED__ANNOUNCEMENT_REACHED_PEOPLE', { count: count ?? 0 })} style={gStyles.text.regular12} />
    </View>
  </View>
);

/** Its time follows the clock, and the post needn't be drawn again for that. */
const Header = ({ kesuPost, ...header }: Pick<KesuDetailProps, 'kesuPost' | 'condoId' | 'onBack' | 'children'>) => {
  useMinute();
  const { createdByUser } = kesuPost;
  const time = describePostTime(kesuPost);
  return (
    <CustomHeader
      {...header}
      kesuPost={kesuPost}
      user={createdByUser}
      headerMessage={isAnnouncement(kesuPost) ? `${getUserName(createdByUser)} • ${time}` : time}
      isKesuDetails
    />
  );
};

/** The whole post, above its comments. */
export const KesuDetail = ({ kesuPost, condoId, onBack, openComments, children }: KesuDetailProps) => {
  const { _id: postId, message, attachments, poll, postMetrics, isCommentable } = kesuPost;
  const { seesReach } = usePostRights(kesuPost, condoId);
  const isLive = isPublished(kesuPost);
  return (
    <View style={styles.post}>
      <Header kesuPost={kesuPost} condoId={condoId} onBack={onBack}>
        {children}
      </Header>
      {message ? <PvRichTextViewer message={message} style={styles.block} /> : null}
      {attachments?.length ? (
        <PVGalleryTileView medias={attachments} />
      ) : (
        <PVLinkPreview text={message ?? ''} urlPreview={kesuPost.urlPreview} />
      )}
      {poll?.options?.length ? (
        <View style={styles.block}>
          <PollComponent
            module="kesu"
            items={poll.options}
            parentId={postId}
            condoId={condoId}
            forceSingle={!poll.multipleVotesAllowed}
            disabled={!isLive}
          />
        </View>
      ) : null}
      {getDocuments(attachments ?? []).length > 0 && (
        <View style={styles.block}>
          <AttachmentsContainer attachments={attachments} />
        </View>
      )}
      <View style={styles.end}>
        {seesReach && <ReachBand count={postMetrics?.uniqueViews} />}
        {isLive && (
          <PvSocialFooter
            entity={kesuPost}
            userLike={kesuPost.like}
            counter={kesuPost.commentsCount ?? 0}
            hideClicks
            viewsCounter={0}
            module="kesu"
            hideCounter={!isCommentable}
            openComments={openComments}
            disableComments={!isCommentable || !checkUserHasRight('kesu.comment', undefined, condoId)}
          />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  post: { gap: wx(12), backgroundColor: color.mainBackground },
  block: gStyles.ph16,
  end: { ...gStyles.border.bottom, gap: wx(8) },
  reach: {
    height: wx(67),
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.gray,
  },
});
