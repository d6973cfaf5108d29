import { memo } from 'react';
import { FeedCard } from '~/components/FeedCard';
import { PvSocialFooter, type PvSocialFooterProps } from '~/components/PvSocialFooter';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { useUser } from '~/core/buildings';
import { getUserName } from '~/core/people';
import type { ForumCardFragment } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { useBlockedContent } from '~/server/usersService';
import { t } from '~/translations';
import { getExpiredDate, isPoll, toForumClock } from '../forumRules';
import { togglePin } from '../forumService';
import { PostPoll } from './PostPoll';

interface ForumCardProps extends Pick<PvSocialFooterProps, 'reactPostAnimation'> {
  data: ForumCardFragment;
  /** The user may pin it. */
  enablePin?: boolean;
}

/** A post or a poll in a list. */
export const ForumCard = memo(({ data, enablePin, reactPostAnimation }: ForumCardProps) => {
  const { _id: postId, condoId, type, poll, createdBy: author } = data;
  const isOccupant = useUser().role === 'occupant';
  if (useBlockedContent(postId)) return null;

  const open = (focusKeyboard: boolean) =>
    pushScreen({ screen: 'forum.details', passProps: { postId, condoId, type, focusKeyboard } });
  return (
    <FeedCard
      isNewFeedStyle
      header={getUserName(author)}
      badge={<PvUserAvatar feed showOnlineStatus forUser={author ?? undefined} />}
      date={toForumClock(data.editedAt ?? data.createdAt, condoId)}
      isEdit={data.editedAt ? `(${t('EDITED')})` : undefined}
      expiredDate={getExpiredDate(data)}
      detail={data.message ?? ''}
      isPinned={data.pinned}
      onPinPress={enablePin ? () => togglePin(data) : undefined}
      onPress={() => open(false)}
      footer={
        <>
          {isPoll(data) && poll && <PostPoll postId={postId} poll={poll} />}
          <PvSocialFooter
            entity={data}
            userLike={data.like}
            counter={data.comments?.count ?? 0}
            viewsCounter={data.follow?.viewsCount}
            hideClicks={isOccupant}
            openComments={() => open(true)}
            reactPostAnimation={reactPostAnimation}
          />
        </>
      }
    >
      {data.attachments?.length ? (
        <PvViewAttachmentCarousel hideFileName section="forum" attachments={data.attachments} />
      ) : null}
    </FeedCard>
  );
});
