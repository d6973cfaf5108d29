import { StyleSheet, View } from 'react-native';
import { isEdited } from '~/components/FeedCard/feedHelpers';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock, useCondoOf, useUser } from '~/core/buildings';
import { DateFormat, getDateText, getLocalDate, readDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OpenedEvent } from '../buildingEvent';
import { countAnswers, describeRecurrence, getPeopleGoingText, hasStarted } from '../detailRules';
import { EventAnswerRow } from './EventAnswerRow';

interface EventBlockProps {
  event: OpenedEvent;
  author?: UserDocument;
  onShowParticipants: () => void;
}

const getCreationLine = ({ createdAt, updatedAt }: OpenedEvent, condoId?: string | null) => {
  const posted = getLocalDate(toCondoClock(readDate(createdAt ?? null).valueOf(), condoId), DateFormat.DATE_WITH_TXT);
  return isEdited(createdAt, updatedAt) ? `${posted} (${t('EDITED')})` : posted;
};

interface IconLineProps {
  icon: string;
  text?: string | null;
  detail?: string;
}
const IconLine = ({ icon, text, detail }: IconLineProps) =>
  text ? (
    <View style={styles.line}>
      <PvImage name={icon} size={wx(20)} />
      <View style={gStyles.utils.flex1}>
        <PvText hyperlink title={text} style={gStyles.text.regular14} />
        {detail ? <PvText title={detail} style={gStyles.text.gray14} /> : null}
      </View>
    </View>
  ) : null;

const Count = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.count}>
    <PvImage name={icon} size={wx(20)} />
    <PvText title={text} style={gStyles.text.gray14} />
  </View>
);

/** The whole event, above its comments. */
export const EventBlock = ({ event, author, onShowParticipants }: EventBlockProps) => {
  const { start, end, allowAction, allowComment, attachments, commentCount = 0, viewsCount } = event;
  const { peopleGoing = [], peopleMaybeGoing, peopleNotGoing, peopleGoingCount = 0 } = event;
  const { _id: userId = '', role } = useUser();
  const condo = useCondoOf(event);
  return (
    <View style={gStyles.border.bottom}>
      <View style={styles.head}>
        <PvText hyperlink role="heading" title={event.title} style={gStyles.text.bold20} />
        <PvText title={getCreationLine(event, condo.id)} style={gStyles.text.gray12} />
        <View style={styles.line}>
          <PvUserAvatar thumbnail forUser={author} />
          <PvText title={getUserName(author)} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
        </View>
        <IconLine
          icon="clock"
          text={start ? getDateText(start, end, t('DATE_FORMAT_DETAIL_TXT')) : '-'}
          detail={event.isRecurring ? describeRecurrence(event) : ''}
        />
        <IconLine icon="location" text={event.location} />
        <IconLine icon="building" text={condo.fullName} />
      </View>
      {allowAction && !hasStarted(event) && (
        <EventAnswerRow
          canRepeat
          event={event}
          answers={{ going: peopleGoing, maybe: peopleMaybeGoing, not: peopleNotGoing }}
          isSeries={event.isRecurring}
        />
      )}
      {allowAction && countAnswers(event) > 0 && (
        <PvArrowContainer hideBorder paddingHorizontal={16} onPress={onShowParticipants}>
          <PvImage name="group" size={wx(20)} style={gStyles.mr8} />
          <PvText
            title={getPeopleGoingText(peopleGoing.includes(userId), peopleGoingCount)}
            style={[gStyles.text.regular14, gStyles.utils.flex1]}
          />
        </PvArrowContainer>
      )}
      <PvMarkDownPreview isMarginVerticalEnabled markdownText={event.description} containerStyle={gStyles.ph16} />
      {attachments?.length ? <PvViewAttachmentCarousel hideFileName section="info" attachments={attachments} /> : null}
      <View style={styles.counts}>
        {allowComment && (
          <Count icon="comment" text={commentCount ? t('COMMENTS_PLURAL', { count: commentCount }) : t('COMMENT')} />
        )}
        {role !== 'occupant' && (
          <Count icon="views" text={[viewsCount || '', t('VIEW_S', { count: viewsCount ?? 0 })].join(' ').trim()} />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { gap: wx(8), padding: wx(16) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  counts: { ...gStyles.pv8h16, flexDirection: 'row', justifyContent: 'space-between', gap: wx(16) },
  count: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
