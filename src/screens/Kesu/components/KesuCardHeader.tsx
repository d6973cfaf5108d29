import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useUser } from '~/core/buildings';
import { useMinute } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { describePostTime } from '../describePostTime';
import type { KesuPost } from '../kesuPost';
import { useAnnouncementLogo } from '../useAnnouncementLogo';

interface KesuCardHeaderProps {
  /** One that is being written has no id yet: it is the user's. */
  kesuPost: Partial<KesuPost>;
  /** Shows the post as an announcement of the building. */
  addAnnouncement?: boolean;
  /** Where the post has none. */
  announcementTitle?: string;
  /** Stands at the right end. */
  actionButton?: ReactNode;
}

/** Who wrote a post, and when. */
export const KesuCardHeader = ({
  kesuPost: post,
  addAnnouncement,
  announcementTitle = '',
  actionButton,
}: KesuCardHeaderProps) => {
  useMinute(); // the time of the post follows the clock
  const user = useUser();
  const logo = useAnnouncementLogo();
  const author = post._id ? post.createdByUser : user;
  const name = getUserName(author, Boolean(user._id) && post.createdBy === user._id);
  const time = describePostTime({ schedule: null, postedAt: null, updatedAt: null, ...post });
  return (
    <View style={styles.header}>
      {addAnnouncement ? (
        <PvImage isRawUrl name={logo} size={wx(40)} resizeMode="cover" style={styles.logo} />
      ) : (
        <PvUserAvatar message showOnlineStatus forUser={author ?? undefined} />
      )}
      <View style={gStyles.utils.flex1}>
        <PvText
          title={addAnnouncement ? post.announcement?.title || announcementTitle : name}
          numberOfLines={1}
          style={gStyles.text.bold16}
        />
        <View style={styles.line}>
          {addAnnouncement && (
            <>
              <PvText title={name} numberOfLines={1} style={[gStyles.text.gray12, gStyles.utils.flexShrink1]} />
              <View style={styles.dot} />
            </>
          )}
          <PvText
            title={time}
            numberOfLines={1}
            style={[gStyles.text.gray12, !addAnnouncement && gStyles.utils.flexShrink1]}
          />
        </View>
      </View>
      {actionButton}
    </View>
  );
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  logo: { borderRadius: wx(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(6) },
  dot: { width: wx(3), height: wx(3), borderRadius: wx(2), backgroundColor: color.text.lightGray },
});
