import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { KesuPost } from '../kesuPost';
import { useAnnouncementLogo } from '../useAnnouncementLogo';

interface CustomHeaderProps {
  /** Without it, only the way back stands there. */
  kesuPost?: KesuPost;
  /** Where the post is read. */
  condoId?: string;
  user?: KesuPost['createdByUser'];
  /** The line under the name. */
  headerMessage?: string;
  /** Gives an announcement as many lines as it needs. */
  isKesuDetails?: boolean;
  onBack: () => void;
  /** The button at the end. */
  children?: ReactNode;
}

/** Who wrote a post, or what it announces, in place of the top bar. */
export const CustomHeader = (props: CustomHeaderProps) => {
  const { kesuPost, condoId, user, headerMessage, isKesuDetails = false, onBack, children } = props;
  const logo = useAnnouncementLogo(condoId);
  const title = kesuPost?.announcement?.title;
  const cut = title && isKesuDetails ? undefined : ({ numberOfLines: 1, ellipsizeMode: 'tail' } as const);
  return (
    <View style={styles.row}>
      <PvImageTouchable name="chevronBack" onPress={onBack} aria-label={t('BACK')} />
      {kesuPost && (
        <>
          {title ? (
            <PvImage isRawUrl name={logo} size={wx(40)} style={styles.logo} />
          ) : (
            <PvUserAvatar message showOnlineStatus forUser={user ?? undefined} />
          )}
          <View style={gStyles.utils.flex1}>
            <PvText role="heading" title={title || getUserName(user)} style={gStyles.text.bold16} {...cut} />
            <PvText title={headerMessage} style={gStyles.text.gray12} {...cut} />
          </View>
          {children}
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, minHeight: wx(56), flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  logo: { borderRadius: wx(8) },
});
