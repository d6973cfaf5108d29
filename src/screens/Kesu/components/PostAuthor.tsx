/*
 * Draws the author's line above a post being written, in one of two forms. An ordinary post shows
 * the avatar and the name; an announcement shows a logo and a field for its title, with the name
 * below. The title and the verdict that it is missing both come from the parent.
 */
import { StyleSheet, View } from 'react-native';
import { BorderedInput } from '~/components/BorderedInput';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { type AvatarRecord, PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useAnnouncementLogo } from '../useAnnouncementLogo';

interface PostAuthorProps {
  author: AvatarRecord;
  isAnnouncement: boolean;
  announcementTitle: string;
  onChangeTitle: (title: string) => void;
  canChangeTitle: boolean;
  isTitleMissing: boolean;
}

/** In whose name a post is written: a person's, or the building's with a title. */
export const PostAuthor = ({ author, isAnnouncement, isTitleMissing, ...title }: PostAuthorProps) => {
  // Called before the early return although an ordinary post shows no logo: hooks must run in the
  // same order on every render, and isAnnouncement may change between two of them.
  const logo = useAnnouncementLogo();
  const name = getUserName(author);
  if (!isAnnouncement) {
    return (
      <View style={styles.row}>
        <PvUserAvatar feed disableContactBtn forUser={author} />
        <PvText title={name} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
      </View>
    );
  }
  // The error takes the place of the name in the same single line, so the row does not jump when
  // the title is missing, and a screen reader can announce the change without interrupting.
  return (
    <View style={styles.row}>
      <PvImage isRawUrl name={logo} size={wx(40)} resizeMode="cover" style={styles.logo} />
      <View style={styles.title}>
        <BorderedInput
          value={title.announcementTitle}
          onChangeText={title.onChangeTitle}
          editable={title.canChangeTitle}
          isWrong={isTitleMissing}
          placeholder={t('FEED__ANNOUNCEMENT')}
          aria-label={t('FEED__ANNOUNCEMENT')}
          testID="announcement-title-ID"
        />
        <PvText
          title={isTitleMissing ? t('FEED__ERROR_ANNOUNCEMENT') : name}
          aria-live="polite"
          numberOfLines={1}
          style={[gStyles.text.gray12, gStyles.mh16, isTitleMissing && styles.error]}
        />
      </View>
    </View>
  );
};

/**
 * The error style stands last in its list, so its red wins over the gray.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  logo: { borderRadius: wx(8) },
  title: { flex: 1, gap: wx(4) },
  error: { color: color.status.red },
});
