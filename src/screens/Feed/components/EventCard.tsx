/*
 * Shows one event of the building as a card of the feed. The event comes in whole through the
 * props, while the author, the reader and the building's clock are looked up by hooks. The footer
 * offers the answers only if the event allows them and hasStarted says that it hasn't begun, and
 * below them stand the counters. Date, place, description and attachments take up room only when
 * there is something to show.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedCard } from '~/components/FeedCard';
import { renderEventDate } from '~/components/FeedCard/eventDate';
import { getUserName, isEdited } from '~/components/FeedCard/feedHelpers';
import { PvImage } from '~/components/PvImage';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock, useCondoOf, useUser } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { EventAnswerRow, type PostedEvent } from '~/screens/Events';
import { useRawCollection } from '~/server/meteor';
import { useBlockedContent } from '~/server/usersService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { hasStarted } from '../eventRules';

interface EventCardProps {
  data: PostedEvent;
  /**
   * Stands in for createdAt when the event carries none.
   */
  date: Date;
  isNewFeedStyle?: boolean;
}

/** An event of the building, which people answer in place. */
export const EventCard = memo(({ data, date, isNewFeedStyle }: EventCardProps) => {
  const { _id: postId, createdBy, createdAt, updatedAt, description, locate, attachments } = data;
  const { _id: userId, role } = useUser();
  // The time of posting is told by the clock of the event's own building, so the id comes from the
  // event and not from the selection.
  const { id: condoId } = useCondoOf(data);
  // The author may be absent from the collection, so undefined can reach both getUserName and the
  // avatar.
  const author = useRawCollection('users')[createdBy ?? ''];
  // This has to stay below the other hooks. Returning before one of them would change the number
  // of hooks between two renders once the post is blocked or unblocked, which React doesn't allow.
  if (useBlockedContent(postId)) return null;

  // A press on the card passes false and the comment button passes true, so both lead to the same
  // details and differ only in the keyboard.
  const open = (focusKeyboard: boolean) =>
    pushScreen({ screen: 'events.detail', passProps: { postId, focusKeyboard } });
  // Kept because it both decides whether the calendar line appears and is the text of that line.
  const when = renderEventDate(data);
  return (
    <FeedCard
      header={getUserName(author, createdBy === userId)}
      badge={<PvUserAvatar feed showOnlineStatus forUser={author} />}
      date={toCondoClock(readDate(createdAt ?? date).valueOf(), condoId)}
      isEdit={isEdited(createdAt, updatedAt) ? `(${t('EDITED')})` : undefined}
      target={t('EVENTS')}
      title={data.title}
      isPinned={data.pinned}
      isNewFeedStyle={isNewFeedStyle}
      onPress={() => open(false)}
      footer={
        <>
          {data.allowAction && !hasStarted(data) && (
            <EventAnswerRow event={data} answers={data.participantResponse} isSeries={Boolean(data.recurrenceId)} />
          )}
          <PvSocialFooter
            counter={data.commentCount ?? 0}
            viewsCounter={data.viewsCount ?? 0}
            hideComments={!data.allowComment}
            hideClicks={role === 'occupant'}
            openComments={() => open(true)}
          />
        </>
      }
    >
      {when ? (
        <View style={styles.line}>
          <PvImage name="calendar" size={wx(16)} />
          <PvText title={when} style={gStyles.text.regular14} />
        </View>
      ) : null}
      {locate ? (
        <View style={styles.line}>
          <PvImage name="location" size={wx(16)} />
          <PvText hyperlink title={locate} style={gStyles.text.regular14} />
        </View>
      ) : null}
      {description ? <PvMarkDownPreview cutText markdownText={description} containerStyle={styles.text} /> : null}
      {attachments?.length ? <PvViewAttachmentCarousel hideFileName section="info" attachments={attachments} /> : null}
    </FeedCard>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
  text: { paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
