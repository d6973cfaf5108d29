import { useEffect, useRef } from 'react';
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
import { toCondoClock, useCondo, useCondoOf, usePermission, useUser } from '~/core/buildings';
import { DateFormat, getLocalDate, readDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import { deleteActuPost, reportReading } from '~/server/newsService';
import type { PostContext } from '~/shell/PostPage';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getCondoIds, getNewsActions } from '../newsRules';

interface NewsDetailProps extends PostContext {
  news: InformationPost;
  /** Where the post was published, if that is known better than by the post. */
  condoIds?: string[];
}

const getDateLine = ({ createdAt, updatedAt = createdAt }: InformationPost, condoId?: string | null) => {
  const changedAt = toCondoClock(readDate(updatedAt ?? null).valueOf(), condoId);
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
export const NewsDetail = ({ news, condoIds = getCondoIds(news), ...context }: NewsDetailProps) => {
  const { author, deleteAndLeave, setButtons } = context;
  const { _id: userId, role } = useUser();
  const { isAllBuildings } = useCondo();
  const condo = useCondoOf({ condoId: news.condoId, condoIds });
  const isAuthor = news.createdBy === userId;
  const { canEdit, canDelete } = getNewsActions({
    isAuthor,
    isAuthorManager: author?.role === 'manager',
    canWrite: usePermission('actuality.write'),
    canEdit: usePermission('actuality.edit'),
    // Others' posts are deleted in the building that was chosen for it.
    canDelete: usePermission('actuality.delete') && !isAllBuildings,
  });
  const sheet = useRef<{ showSelector(): void }>(null);

  useEffect(() => reportReading('info.readPost', news), []);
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
    Alerts.confirm(
      t('CONFIRM'),
      t(isAuthor ? 'DELETE_OWN_NEWS' : 'DELETE_NEW_CONFIRM_MESSAGE'),
      () => deleteAndLeave(() => deleteActuPost(news._id)),
      t('DELETE'),
    );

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
          <IconLine icon="calendar" text={getDateLine(news, condo.id)} />
          <IconLine icon="location" text={news.location} />
          <IconLine icon="building" text={condo.name} />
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
