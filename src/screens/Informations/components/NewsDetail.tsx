import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { isEdited } from '~/components/FeedCard/feedHelpers';
import type { InformationPost } from '~/components/InformationCard';
import { PvImage } from '~/components/PvImage';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock, useCondo, usePermission, useUser } from '~/core/buildings';
import { DateFormat, getLocalDate, readDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { UserDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getCondoIds, getNewsActions } from '../newsRules';

export interface NewsDetailProps extends Pick<ScreenProps, 'setButtons'> {
  news: InformationPost;
  users: Record<string, UserDocument>;
  /** Where the post was published, if that is known better than by the post. */
  condoIds?: string[];
  onDelete: () => void;
}

const getDateLine = ({ createdAt, updatedAt = createdAt, condoId }: InformationPost) => {
  const changedAt = toCondoClock(readDate(updatedAt).valueOf(), condoId);
  const action = t(isEdited(createdAt, updatedAt) ? 'EDITED_ON' : 'POSTED_ON');
  return getLocalDate(changedAt, DateFormat.DETAILED_DATE_WITH_TXT, action);
};

const IconLine = ({ icon, text }: { icon: string; text?: string | null }) =>
  text ? (
    <View style={styles.line}>
      <PvImage name={icon} size={wx(20)} />
      <PvText hyperlink title={text} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
    </View>
  ) : null;

/** The whole post, with what may be done with it. */
export const NewsDetail = ({ news, users, condoIds = getCondoIds(news), setButtons, onDelete }: NewsDetailProps) => {
  const { _id: userId, role } = useUser();
  const selected = useCondo();
  const postCondo = useCondo(news.condoId);
  const author = users[news.createdBy ?? ''];
  const isAuthor = news.createdBy === userId;
  const { canEdit, canDelete } = getNewsActions({
    isAuthor,
    isAuthorManager: author?.role === 'manager',
    canWrite: usePermission('actuality.write'),
    canEdit: usePermission('actuality.edit'),
    // Others' posts are deleted in the building that was chosen for it.
    canDelete: usePermission('actuality.delete') && !selected.isAllBuildings,
  });
  const sheet = useRef<{ showSelector(): void }>(null);

  const hasOptions = canEdit || canDelete;
  usePictureButtons(setButtons, [
    hasOptions && {
      value: 'moreHoriz',
      'aria-label': t('INFORMATION_OPTIONS'),
      onPress: () => sheet.current?.showSelector(),
    },
  ]);

  const editPost = () => showModal({ screen: 'informations.create', passProps: { post: news } });
  const confirmDelete = () =>
    Alerts.confirm(t('CONFIRM'), t(isAuthor ? 'DELETE_OWN_NEWS' : 'DELETE_NEW_CONFIRM_MESSAGE'), onDelete, t('DELETE'));
  const isHere = condoIds.includes(selected.id ?? '');

  return (
    <View style={styles.page}>
      <ScrollView>
        <View style={styles.head}>
          <PvText
            hyperlink
            role="heading"
            title={news.title}
            testID="information-title-id"
            style={gStyles.text.bold20}
          />
          {author && (
            <View style={styles.line}>
              <PvUserAvatar thumbnail forUser={author} />
              <PvText title={getUserName(author)} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
            </View>
          )}
          <IconLine icon="calendar" text={getDateLine(news)} />
          <IconLine icon="location" text={news.location} />
          <IconLine icon="building" text={isHere ? selected.name : postCondo.name} />
        </View>
        <PvMarkDownPreview isMarginVerticalEnabled markdownText={news.description} containerStyle={gStyles.ph16} />
        {news.attachments?.length ? (
          <PvViewAttachmentCarousel hideFileName section="info" attachments={news.attachments} />
        ) : null}
        <PvSocialFooter hideComments viewsCounter={news.viewsCount} hideClicks={role === 'occupant'} />
      </ScrollView>
      <DovraActionSheet
        ref={sheet}
        title={t('INFORMATION_OPTIONS')}
        actions={[
          canEdit && { label: t('EDIT'), action: editPost },
          canDelete && { label: t('DELETE'), action: confirmDelete },
        ]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  head: { gap: wx(8), padding: wx(16) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
