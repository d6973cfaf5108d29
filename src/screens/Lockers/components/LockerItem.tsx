/*
 * Draws the card of one allocated locker: its door number, lock state, section, group and bank,
 * with the people who share it and a map button at the side. It holds no state; a press reports
 * the id, and the parent decides what is selected and passes that back in.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import type { VecosLockerListItemFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { IntersectedCircles } from './IntersectedCircles';
import { MapButton } from './MapButton';

interface LockerItemProps {
  locker: VecosLockerListItemFragment;
  isSelected: boolean;
  /**
   * Gets the id instead of being bound to one locker, so the parent can give all cards the same
   * function and memo spares those that did not change.
   */
  onPress: (lockerId: string) => void;
}

/** One of the user's lockers. Its buttons lie beside the part that selects it, where everybody can reach them. */
export const LockerItem = memo(function LockerItem({ locker, isSelected, onPress }: LockerItemProps) {
  const { primary } = useCondoColors();
  // Many of these may be missing, so texts fall back to an empty string. SelfReleaseAllowed is
  // compared with false itself: the line about the administrator appears only on an explicit
  // refusal, not when the value is null or undefined.
  const { Id, FullDoorNumber, LockerBank, LockerGroup, SelfReleaseAllowed, sharedWith, isLockerOpen } = locker;
  // When not selected this is false, which React Native skips in a list of styles. When selected
  // it stands after the card's own style and so overrides its border and background colours.
  const selectedStyle = isSelected && { borderColor: primary, backgroundColor: applySolidOpacityColor(primary) };
  // The lock icon carries a spoken label only while the locker is open; when it is locked, no
  // label is set.
  return (
    <View style={[styles.card, selectedStyle]}>
      <PvTouchable role="checkbox" aria-checked={isSelected} onPress={() => onPress(Id)} style={styles.locker}>
        <View style={styles.line}>
          <View style={styles.badge}>
            <PvImage
              name={isLockerOpen ? 'openedWhiteLock' : 'lock'}
              size={wx(14)}
              color={color.text.lightGray}
              aria-label={isLockerOpen ? t('VECOSAPI__OPEN') : undefined}
            />
          </View>
          <View style={gStyles.utils.flex1}>
            <PvText title={FullDoorNumber ?? ''} style={gStyles.text.bold16} testID="vecos-api-locker-door" />
            {SelfReleaseAllowed === false && (
              <PvText title={t('VECOSAPI__ASSIGNEDBY_ADMIN')} style={gStyles.text.gray12} />
            )}
          </View>
        </View>
        <IconLine icon="location" text={LockerBank?.Section?.Name ?? ''} />
        <IconLine icon="tabbarAds" text={LockerGroup?.Name ?? ''} />
        <IconLine icon="grid" text={LockerBank?.Name ?? ''} />
      </PvTouchable>
      <View style={styles.side}>
        <IntersectedCircles users={sharedWith} />
        <MapButton floor={LockerBank?.Section?.floor} testID="vecos-api-locker-map" />
      </View>
    </View>
  );
});

/**
 * The side part aligns itself to the top, so the avatars and the map button stay level with the
 * upper lines of the card instead of stretching over its height.
 */
const styles = StyleSheet.create({
  card: { ...gStyles.border.bordered, flexDirection: 'row', minHeight: wx(100), borderRadius: wx(8) },
  locker: { flex: 1, gap: wx(8), padding: wx(12) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  badge: {
    width: wx(28),
    height: wx(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(14),
    backgroundColor: color.background.white,
  },
  side: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: wx(12), padding: wx(12) },
});
