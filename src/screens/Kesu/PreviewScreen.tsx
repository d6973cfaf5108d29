import { ScrollView, StyleSheet, View } from 'react-native';
import { PVLinkPreview } from '~/components/PVLinkPreview';
import { PvImage } from '~/components/PvImage';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useAttempt } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { AttachmentsContainer } from './components/AttachmentsContainer';
import { KesuCardHeader } from './components/KesuCardHeader';
import { PollItem } from './components/PollItem';
import { PVGalleryTileView } from './components/PVGalleryTileView';
import type { KesuMedia } from './kesuMedia';
import type { KesuPost, PollData } from './kesuPost';

interface PreviewScreenProps extends Pick<ScreenProps, 'setButtons'> {
  /** The text as the editor gives it. */
  subject?: string;
  isPostButtonDisabled?: boolean;
  /** The post that is being edited. */
  kesuPost?: KesuPost;
  addAnnouncement?: boolean;
  announcementTitle?: string;
  attachments?: KesuMedia[];
  urlPreview?: string;
  pollData?: PollData | null;
  isCommentable?: boolean;
  /** Sends the post with this text, and closes the form when that has succeeded. */
  onDone: (message: string) => Promise<unknown>;
}

/** Stands where readers will find the buttons of the post. */
const Footer = ({ isCommentable }: { isCommentable?: boolean }) => (
  <View style={styles.footer}>
    <View style={styles.action}>
      <PvImage name="likeInactive" size={wx(24)} />
      <PvText title={t('LIKE')} style={gStyles.text.regular14} />
    </View>
    <View style={[styles.action, !isCommentable && gStyles.utils.halfOpacity]}>
      <PvImage name="comment" size={wx(24)} />
      <PvText title={t('COMMENT')} style={gStyles.text.regular14} />
    </View>
  </View>
);

/** A post as its readers will see it. */
const PreviewScreen = ({
  subject = '',
  attachments = [],
  pollData,
  onDone,
  setButtons,
  ...post
}: PreviewScreenProps) => {
  const { isBusy: isPosting, attempt } = useAttempt();
  useDoneButton(setButtons, () => attempt(() => onDone(subject)), {
    value: t('POST'),
    testID: 'done-button-id',
    disabled: post.isPostButtonDisabled || isPosting,
  });
  return (
    <View style={gStyles.utils.grayBackgroundFlex}>
      <ScrollView>
        <View style={styles.post}>
          <View style={styles.part}>
            <KesuCardHeader
              kesuPost={{ ...post.kesuPost, announcement: null }} // its title may have changed
              addAnnouncement={post.addAnnouncement}
              announcementTitle={post.announcementTitle}
              actionButton={<PvImage name="more" size={wx(24)} />}
            />
            <PvRichTextViewer message={subject} />
          </View>
          {attachments.length > 0 ? (
            <PVGalleryTileView medias={attachments} />
          ) : (
            <PVLinkPreview text={subject} urlPreview={post.urlPreview} style={styles.link} />
          )}
          {pollData && (
            <View style={styles.part}>
              {pollData.options.map(({ key, option }) => (
                <PollItem key={key} keyItem={key} option={option} disabled />
              ))}
            </View>
          )}
          <View style={gStyles.ph16}>
            <AttachmentsContainer attachments={attachments} />
          </View>
          <Footer isCommentable={post.isCommentable} />
        </View>
      </ScrollView>
      <PvSpinner visible={isPosting} />
    </View>
  );
};
export default PreviewScreen;

const styles = StyleSheet.create({
  post: { ...gStyles.border.vertical, gap: wx(12), paddingTop: wx(12), backgroundColor: color.background.white },
  part: { gap: wx(12), paddingHorizontal: wx(16) },
  link: { ...gStyles.border.top, marginHorizontal: wx(16) },
  footer: { ...gStyles.border.top, flexDirection: 'row', marginHorizontal: wx(16) },
  action: { ...gStyles.utils.flexCenter, flex: 1, flexDirection: 'row', gap: wx(8), minHeight: 44 },
});
