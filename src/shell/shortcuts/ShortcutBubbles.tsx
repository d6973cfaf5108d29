import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { TypeResourceCardSkeleton } from '~/components/TypeResourceCard';
import { useCondo, useUser } from '~/core/buildings';
import { useAccess } from '~/navigation/menus/useAccess';
import { hasFloorMap } from '~/navigation/shortcuts/hasFloorMap';
import { color, gStyles, wx } from '~/theme';
import { getBubbles } from './bubbles';
import { openShortcut } from './openShortcut';
import { useEmergencyCall } from './useEmergencyCall';

/** The height of the row, and how far it reaches up over what stands above it, in design points. */
export const ShortcutHeight = 72;
export const ShortCutOverlap = 38;

interface BubbleProps {
  text: string;
  testID: string;
  onPress: () => void;
  children: ReactNode;
}

const Bubble = ({ text, testID, onPress, children }: BubbleProps) => (
  <PvTouchable style={styles.bubble} onPress={onPress} testID={testID} aria-label={text}>
    <View style={styles.circle}>{children}</View>
    <PvText title={text} style={[gStyles.text.regular12, gStyles.mt4]} />
  </PvTouchable>
);

interface ShortcutBubblesProps {
  /** The picture above the row still loads. */
  loadingCondoImage?: boolean;
  hideBorderBottom?: boolean;
}

/** The row of round shortcuts on the home screen. */
export const ShortcutBubbles = ({ loadingCondoImage, hideBorderBottom }: ShortcutBubblesProps) => {
  const condo = useCondo();
  const user = useUser();
  const access = useAccess();
  const callEmergency = useEmergencyCall();
  const role = user.role === 'manager' ? 'manager' : 'occupant';
  const bubbles = getBubbles(access, hasFloorMap(condo));
  const isCentered = bubbles.length < 5 && !callEmergency;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      testID="scroll-view-home-buttons"
      style={[styles.scroll, hideBorderBottom && gStyles.border.none]}
      contentContainerStyle={[styles.row, isCentered && styles.centered]}
    >
      {loadingCondoImage
        ? [1, 2, 3, 4, 5].map((place) => <TypeResourceCardSkeleton key={place} />)
        : bubbles.map(({ text, testID, target, icon, iconSize = ShortcutHeight, screenProps = {} }) => (
            <Bubble
              key={testID}
              {...{ text, testID }}
              onPress={() => openShortcut(condo.id ?? '', target, screenProps, role)}
            >
              {icon ? (
                <PvImage name={icon} size={wx(iconSize)} />
              ) : (
                <PvUserAvatar forUser={user} section="user" qaProfile disableContactBtn />
              )}
            </Bubble>
          ))}
      {!loadingCondoImage && callEmergency && (
        <Bubble text="SOS" testID="test-sos" onPress={callEmergency}>
          <PvImage name="sos" size={wx(40)} color={color.status.red} />
        </Bubble>
      )}
    </ScrollView>
  );
};

const circleSize = wx(ShortcutHeight);

const styles = StyleSheet.create({
  scroll: {
    flexGrow: 0,
    marginTop: wx(-ShortCutOverlap),
    borderBottomWidth: 1,
    borderColor: color.outline.dotted,
  },
  row: { paddingHorizontal: 16, paddingBottom: wx(8), gap: 16 },
  centered: { flexGrow: 1, justifyContent: 'center' },
  bubble: { alignItems: 'center' },
  circle: {
    width: circleSize,
    height: circleSize,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: wx(2),
    borderColor: color.background.white,
    borderRadius: circleSize / 2,
    backgroundColor: color.background.white,
  },
});
