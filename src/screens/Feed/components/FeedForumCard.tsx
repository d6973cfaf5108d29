/*
 * Shows a post or a poll of the forum as a card of the feed. What the feed already holds is drawn
 * at once; a query for the single post then adds the user's like, the poll and, if need be, the
 * author. Until it answers, the card simply goes without these.
 */
import { memo } from 'react';
import { FeedCard } from '~/components/FeedCard';
import { getUserName } from '~/components/FeedCard/feedHelpers';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { useUser } from '~/core/buildings';
import { useForumOldFeedQuery } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { type ForumFeedPost, getEndText, PostPoll, toForumClock } from '~/screens/Forum';
import { useRawCollection } from '~/server/meteor';
import { useBlockedContent } from '~/server/usersService';
import { t } from '~/translations';

interface FeedForumCardProps {
  data: ForumFeedPost;
  isNewFeedStyle?: boolean;
}

/** A post or a poll of the forum, among what happened in the building. */
export const FeedForumCard = memo(({ data, isNewFeedStyle }: FeedForumCardProps) => {
  const { _id: postId, condoId, type, createdBy, createdAt, editedAt, attachments } = data;
  const { _id: userId, role } = useUser();
  const known = useRawCollection('users')[createdBy ?? ''];
  // Asks for a list with this one id and takes its first entry. While loading, after a failure or
  // for an empty list, post is undefined, so whatever is read from it needs a fallback. The query
  // stands above the check for blocked content because hooks must run in the same order in each
  // render.
  const post = useForumOldFeedQuery({ variables: { forId: [postId] } }).data?.forum?.[0];
  if (useBlockedContent(postId)) return null;

  // The users collection comes first; the author sent with the post helps only when the collection
  // doesn't have them.
  const author = known ?? post?.createdBy ?? undefined;
  const isPoll = type === 'poll';
  // Needs both the type and the answer of the query: a poll is labelled as one from the start, but
  // its choices appear in the footer only once they have come.
  const poll = isPoll ? post?.poll : undefined;
  // The details get the building and the type along with the id, so they don't depend on which
  // building is selected here.
  const open = (focusKeyboard: boolean) =>
    pushScreen({ screen: 'forum.details', passProps: { postId, condoId, type, focusKeyboard } });
  return (
    <FeedCard
      header={getUserName(author, createdBy === userId)}
      badge={<PvUserAvatar feed showOnlineStatus forUser={author} />}
      date={toForumClock(editedAt ?? createdAt, condoId)}
      isEdit={editedAt ? `(${t('EDITED')})` : undefined}
      target={t(isPoll ? 'POLL' : 'FEED_POST')}
      expiredDate={getEndText(data.endDate, condoId)}
      detail={data.subject}
      isPinned={data.pinned}
      isNewFeedStyle={isNewFeedStyle}
      onPress={() => open(false)}
      footer={
        <>
          {poll && <PostPoll postId={postId} poll={poll} />}
          <PvSocialFooter
            entity={data}
            userLike={post?.like}
            counter={data.commentCount ?? 0}
            viewsCounter={data.viewsCount ?? 0}
            hideClicks={role === 'occupant'}
            openComments={() => open(true)}
          />
        </>
      }
    >
      {attachments?.length ? <PvViewAttachmentCarousel hideFileName section="forum" attachments={attachments} /> : null}
    </FeedCard>
  );
});
