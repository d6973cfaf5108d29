import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedCard } from '~/components/FeedCard';
import { PvPollVotes } from '~/components/PvPollVotes';
import { PvSocialFooter, type PvSocialFooterProps } from '~/components/PvSocialFooter';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { usePermission, useUser } from '~/core/buildings';
import { getUserName } from '~/core/people';
import type { ForumCardFragment } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { useBlockedContent } from '~/server/usersService';
import { wx } from '~/theme';
import { t } from '~/translations';
import { getExpiredDate, isPoll, toForumClock } from '../forumRules';
import { togglePin } from '../forumService';

interface ForumCardProps extends Pick<PvSocialFooterProps, 'reactPostAnimation'> {
  data: ForumCardFragment;
  /** The user may pin it. */
  enablePin?: boolean;
}

/** A post or a poll in a list. */
export const ForumCard = memo(({ data, enablePin, reactPostAnimation }: ForumCardProps) => {
  const { _id: postId, condoId, type, poll, createdBy: author } = data;
  const canAnswer = usePermission('forum.answerSubject');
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
          {isPoll(data) && poll && (
            <View style={styles.poll}>
              <PvPollVotes
                pollId={postId}
                options={poll.inputs}
                progress={poll.progress}
                votesCount={poll.votesCount}
                selectedOptions={poll.selectedOptions}
                canSelectManyOptions={poll.canSelectManyOptions}
                isFinish={poll.isFinished}
                isEditable={poll.canAddOptions && canAnswer}
              />
            </View>
          )}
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

const styles = StyleSheet.create({ poll: { paddingHorizontal: wx(16), paddingVertical: wx(8) } });
