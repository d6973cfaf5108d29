import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toCondoClock, useCondoOf } from '~/core/buildings';
import { type DateInput, readDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import type { Attachment } from '~/server/attachments';
import { Meteor, useOneFromCollection } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { useBlockedContent } from '~/server/usersService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { FeedCard } from './FeedCard';
import { getUserName, handlePinAction, informationTestIds, isEdited } from './FeedCard/feedHelpers';
import { PvImage } from './PvImage';
import { PvMarkDownPreview } from './PvMarkDownPreview';
import { PvSocialFooter } from './PvSocialFooter';
import { PvText } from './PvText';
import { PvUserAvatar } from './PvUserAvatar';
import { PvViewAttachmentCarousel } from './PvViewAttachmentCarousel';

/** News that the managers write for the building. */
export interface InformationPost extends CollectionDocument {
  /** "information" for news; anything else is an event. */
  type?: string;
  condoId?: string;
  /** Where it was published; in `condoId` alone when there are none. */
  condoIds?: string[];
  /** The user groups that see it; everybody when there is none. */
  visibleToUserGroups?: string[];
  createdBy?: string;
  title?: string;
  /** In markdown. */
  description?: string;
  /** A place, in words; the same as `location`. */
  locate?: string;
  location?: string;
  attachments?: Attachment[];
  pinned?: boolean;
  allowComment?: boolean;
  commentCount?: number;
  viewsCount?: number;
  createdAt?: DateInput;
  updatedAt?: DateInput;
  editedAt?: DateInput;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    /** News and events. */
    ActuPosts: InformationPost;
  }
}

interface InformationCardProps {
  data: InformationPost;
  date?: DateInput;
  /** The user may pin it. */
  enablePin?: boolean;
  isNewFeedStyle?: boolean;
  /** The card stands among the posts of other features. */
  isFromFeed?: boolean;
}

export const InformationCard = memo((props: InformationCardProps) => {
  const { data, date, enablePin, isNewFeedStyle, isFromFeed } = props;
  const author = useOneFromCollection('users', data.createdBy ?? '');
  const isBlocked = useBlockedContent(data._id);
  const { id: condoId } = useCondoOf(data);
  if (isBlocked) return null;

  const open = (focusKeyboard: boolean) =>
    pushScreen({ screen: 'informations.detail', passProps: { newsId: data._id, focusKeyboard } });
  const changedAt = isFromFeed ? data.updatedAt : data.editedAt;
  return (
    <FeedCard
      testIDs={informationTestIds}
      header={getUserName(author, data.createdBy === Meteor.userId)}
      title={data.title}
      date={date && toCondoClock(readDate(date).valueOf(), condoId)}
      isEdit={isEdited(data.createdAt, changedAt) ? `(${t('EDITED')})` : undefined}
      target={t('INFORMATION')}
      badge={<PvUserAvatar forUser={author} feed showOnlineStatus />}
      isNewFeedStyle={isNewFeedStyle}
      isPinned={data.pinned}
      onPinPress={enablePin ? () => handlePinAction(data, 'info') : undefined}
      onPress={() => open(false)}
      footer={
        <PvSocialFooter
          counter={data.commentCount ?? 0}
          viewsCounter={data.viewsCount ?? 0}
          hideComments={!data.allowComment}
          hideClicks={Meteor.user.role === 'occupant'}
          openComments={() => open(true)}
        />
      }
    >
      {data.locate ? (
        <View style={styles.place}>
          <PvImage name="location" size={wx(20)} />
          <PvText hyperlink title={data.locate} testID={informationTestIds.location} style={gStyles.text.regular14} />
        </View>
      ) : null}
      <PvMarkDownPreview cutText markdownText={data.description} containerStyle={styles.text} />
      {data.attachments?.length ? (
        <PvViewAttachmentCarousel hideFileName attachments={data.attachments} section="info" />
      ) : null}
    </FeedCard>
  );
});

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
  text: { paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
