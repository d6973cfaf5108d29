import { useContext, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { getSelectedCondoId, useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { appConfig } from '~/core/config';
import { showModal } from '~/navigation/operations';
import type { FileSize } from '~/server/attachments';
import { color as colors, font } from '~/theme';
import { ConnectionReturn } from '../ConnectionReturn';
import { PvImage } from '../PvImage';
import { PvSpinner } from '../PvSpinner';
import { InsideTouchable, PvTouchable, touchArea } from '../PvTouchable';
import { type AvatarRecord, type FreeSize, getSizes, type SizeFlags } from './avatarRecord';
import { getDisplayName, getPictureAddress, getPresence, getTitle } from './avatarRules';

export type { AvatarRecord } from './avatarRecord';

export interface PvUserAvatarProps extends SizeFlags {
  /** Whom the avatar stands for; a text is a displayed name. */
  forUser?: AvatarRecord | string;
  user?: AvatarRecord | string;
  /** Complete addresses of the picture, by the size of the file. */
  avatar?: Partial<Record<FileSize, string>>;
  section?: string;
  size?: FreeSize;
  showOnlineStatus?: boolean;
  loadingIndicator?: boolean;
  bgColor?: string;
  /** Without a picture, the logo of the building's enterprise instead of initials. */
  defaultLogo?: boolean;
  isChatBot?: boolean;
  /** Stands for several people. */
  many?: boolean;
  disableContactBtn?: boolean;
  onUserPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A picture that is built in, for whom there is none of their own. */
const getStandIn = (title: string | undefined, { isChatBot, defaultLogo }: PvUserAvatarProps) => {
  if (isChatBot) return { name: 'messengerBot', isBuiltIn: true };
  if (!title) return { name: 'user', isBuiltIn: true };
  return defaultLogo ? { name: `${appConfig().server_domain}/logo/enterprise.png`, isBuiltIn: false } : undefined;
};

/** The round picture of a person, a company or the building; initials on the building's colour while there is none. */
export const PvUserAvatar = (props: PvUserAvatarProps) => {
  const { section = 'ads', size, showOnlineStatus, loadingIndicator, bgColor, many, disableContactBtn, style } = props;
  const forUser = typeof props.forUser === 'string' ? undefined : props.forUser;
  const user = typeof props.forUser === 'string' ? props.forUser : props.user;
  const { primary } = useCondoColors();
  const [hasLoaded, setLoaded] = useState(false);
  const [missing, setMissing] = useState<string>();
  const isInRow = useContext(InsideTouchable);

  const { iconSize, bubbleSize, bubbleSpace, file } = getSizes(props, size);
  const stored = many ? undefined : getPictureAddress({ forUser, user, avatar: props.avatar, section, size: file });
  const address = stored === missing ? undefined : stored;
  const title = many ? '...' : getTitle(forUser, user);
  const picture = address ? { name: address, isBuiltIn: false } : getStandIn(title, props);
  const presence = showOnlineStatus ? getPresence(user, forUser) : undefined;

  const userId = forUser?._id ?? (typeof user === 'object' ? user._id : undefined);
  const openContact = () => {
    if (getSelectedCondoId()) showModal({ screen: 'modal.contactUser', passProps: { userId, avatarProps: props } });
    props.onUserPress?.();
  };

  const background = (picture && bgColor) || (address && colors.transparent) || (picture && colors.background.gray);
  const circle = { width: iconSize, height: iconSize, borderRadius: iconSize / 2 };
  const dotEdge = iconSize - bubbleSize - bubbleSpace;
  const drawing = (
    <View>
      <View style={[styles.circle, circle, { backgroundColor: background || primary }]}>
        {picture ? (
          <PvImage
            name={picture.name}
            isUrl={!picture.isBuiltIn}
            isRawUrl={!picture.isBuiltIn}
            resizeMode={picture.isBuiltIn ? 'contain' : 'cover'}
            style={circle}
            onLoadEnd={() => setLoaded(true)}
            onError={() => setMissing(address)}
          />
        ) : (
          <Text
            style={[styles.title, { color: getToneOn(primary), fontSize: iconSize * 0.4 }]}
            allowFontScaling={false}
          >
            {title}
          </Text>
        )}
        {missing && <ConnectionReturn onReturn={() => setMissing(undefined)} />}
        <PvSpinner visible={Boolean(loadingIndicator && address && !hasLoaded)} size="small" />
      </View>
      {presence && (
        <View
          style={[
            styles.dot,
            { top: dotEdge, left: dotEdge, width: bubbleSize, height: bubbleSize, borderRadius: bubbleSize / 2 },
            { backgroundColor: colors.avatarIndicator[presence] },
          ]}
        />
      )}
    </View>
  );
  const canPress = userId && !disableContactBtn;
  return (
    // The name stands beside the picture: screen readers would say it twice, or spell the initials.
    <View style={style} aria-hidden={isInRow || !canPress}>
      {canPress ? (
        <PvTouchable style={touchArea(iconSize)} onPress={openContact} aria-label={getDisplayName(forUser, user)}>
          {drawing}
        </PvTouchable>
      ) : (
        drawing
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  title: { fontFamily: font.other.bold },
  dot: { position: 'absolute', borderWidth: 1, borderColor: colors.background.white },
});
