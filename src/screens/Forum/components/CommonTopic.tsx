import { View } from 'react-native';
import { PvAuthorHeader } from '~/components/PvAuthorHeader';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { useUser } from '~/core/buildings';
import { gStyles } from '~/theme';
import { type ForumPost, isPoll, toForumClock } from '../forumRules';
import { PostPoll } from './PostPoll';

interface CommonTopicProps {
  post: ForumPost;
  /** Told when the field for another option has the focus. */
  isFocus: (isFocused: boolean) => void;
  focusInput: boolean;
}

/** The whole post, above its comments. */
export const CommonTopic = ({ post, isFocus, focusInput }: CommonTopicProps) => {
  const { condoId, poll, attachments, createdBy: author } = post;
  const isOccupant = useUser().role === 'occupant';
  return (
    <View>
      <PvAuthorHeader
        user={author ?? undefined}
        date={toForumClock(post.editedAt ?? post.createdAt, condoId)}
        edited={Boolean(post.editedAt)}
        pollEndDate={toForumClock(poll?.endDate, condoId)?.getTime()}
      />
      <PvMarkDownPreview isMarginVerticalEnabled markdownText={post.message ?? ''} containerStyle={gStyles.ph16} />
      {attachments?.length ? <PvViewAttachmentCarousel hideFileName section="forum" attachments={attachments} /> : null}
      {isPoll(post) && poll && <PostPoll postId={post._id} poll={poll} isFocus={isFocus} focusInput={focusInput} />}
      <PvSocialFooter
        entity={post}
        userLike={post.like}
        counter={post.comments?.count ?? 0}
        viewsCounter={post.follow?.viewsCount}
        hideClicks={isOccupant}
      />
    </View>
  );
};
