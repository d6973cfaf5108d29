/*
 * Shows a picture in a circle, and initials when there is no address or loading has failed.
 * `Picture` covers the wait with a spinner and reports an error upwards; `PlayAvatar` then
 * remembers the address that failed. While one is remembered, `ConnectionReturn` is mounted to
 * forget it, after which the picture is mounted anew and loads again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RemoteImage } from '~/platform/image';
import { type ColorToken, type FontSizeToken, setFont, size as sizeOf, themeColor } from '~/theme/design';
import { ConnectionReturn } from '../ConnectionReturn';
import { PvSpinner } from '../PvSpinner';
import { getInitials } from './avatarRules';

export type AvatarSize = 's' | 'm' | 'l' | 'xl';

const sizes: Record<AvatarSize, { side: number; font: FontSizeToken }> = {
  s: { side: sizeOf('icon-m'), font: '2xs' },
  m: { side: sizeOf('icon-l'), font: 'xs' },
  l: { side: sizeOf('xl'), font: 'm' },
  xl: { side: sizeOf('5xl'), font: '4xl' },
};

const Picture = ({ src, onFail }: { src: string; onFail: () => void }) => {
  // Starts as true for a new address too: the `key` at the place of use mounts a fresh `Picture`
  // when `src` changes.
  const [isLoading, setLoading] = useState(true);
  return (
    <>
      <RemoteImage
        source={{ uri: src }}
        contentFit="cover"
        style={StyleSheet.absoluteFill}
        onLoadEnd={() => setLoading(false)}
        onError={onFail}
      />
      <PvSpinner visible={isLoading} size="small" />
    </>
  );
};

interface PlayAvatarProps {
  src?: string;
  name?: string;
  size?: AvatarSize;
  /** The number of a pale background; without it the circle is dark. */
  tint?: number;
}

/** A person's picture in a circle; the initials while there is none. */
export const PlayAvatar = ({ src, name, size = 'm', tint }: PlayAvatarProps) => {
  // The address and not just a flag: after 'a.jpg' has failed, 'b.jpg' is still tried at once.
  const [failed, setFailed] = useState<string>();
  const { side, font } = sizes[size];
  // A tint of 3 gives the token `avatar-tint-3`, and 0 counts as a tint as well. The cast skips
  // the type check, so the number must belong to an existing token.
  const [background, color]: [ColorToken, ColorToken] =
    tint === undefined ? ['base', 'text-inverse'] : [`avatar-tint-${tint}` as ColorToken, 'neutral-a90'];
  return (
    <View style={[styles.circle, { width: side, height: side, backgroundColor: themeColor(background) }]}>
      {src && src !== failed ? (
        <Picture key={src} src={src} onFail={() => setFailed(src)} />
      ) : (
        <Text style={[setFont(font, color, 'medium'), styles.initials]} allowFontScaling={false}>
          {getInitials(name)}
        </Text>
      )}
      {failed && <ConnectionReturn onReturn={() => setFailed(undefined)} />}
    </View>
  );
};

/**
 * A radius of 100 gives a full circle up to a side of 200, and `overflow` cuts the picture to it.
 */
const styles = StyleSheet.create({
  circle: { justifyContent: 'center', borderRadius: 100, overflow: 'hidden' },
  initials: { textAlign: 'center' },
});
