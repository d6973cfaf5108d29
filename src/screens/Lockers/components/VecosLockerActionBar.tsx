/*
 * Draws the three actions for one locker as a row of round buttons, the one for the lock in the
 * middle. It keeps no state: the parent passes in what is going on and what is allowed, and gets
 * the presses back through the handlers. While an unlock or a release runs, all three buttons are
 * off, so that no second action can begin from here.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, hx, wx } from '~/theme';
import { t } from '~/translations';
import { LockLoader } from './LockLoader';

/**
 * The bar's own style takes its height from this too, so a screen that leaves this much room at
 * its bottom matches it.
 */
export const ACTION_BAR_HEIGHT = hx(100);

interface VecosLockerActionBarProps {
  isLocked: boolean;
  /**
   * Besides turning the buttons off, this one marks the middle button as busy and lays the loader
   * in it; isRealeasing only turns them off.
   */
  isUnLocking?: boolean;
  isRealeasing?: boolean;
  /**
   * Release and share stay in place but greyed when not allowed, and both count as not allowed
   * when left out. The middle button has no such condition.
   */
  canRelease?: boolean;
  canShare?: boolean;
  onUnlock: () => void;
  onShare: () => void;
  onRelease: () => void;
}

interface SideButtonProps {
  icon: string;
  label: string;
  testID: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The rest holds testID and onPress. It is spread first, so the props written after it win. The
 * label isn't drawn; it is there for screen readers, as the button shows only an icon.
 */
const SideButton = ({ icon, label, disabled, ...touchable }: SideButtonProps) => (
  <PvTouchable
    {...touchable}
    aria-label={label}
    disabled={disabled}
    style={[styles.side, disabled ? styles.off : styles.on]}
  >
    <PvImage name={icon} size={wx(30)} color={disabled ? color.text.lightGray : undefined} />
  </PvTouchable>
);

/** What can be done with the selected locker. */
export const VecosLockerActionBar = ({
  isLocked,
  isUnLocking = false,
  isRealeasing = false,
  canRelease = false,
  canShare = false,
  onUnlock,
  onShare,
  onRelease,
}: VecosLockerActionBarProps) => {
  const { primary } = useCondoColors();
  const isBusy = isUnLocking || isRealeasing;
  return (
    <View style={styles.bar}>
      <SideButton
        icon="xOctagon"
        label={t('VECOSAPI__RELEASE')}
        testID="vecos-release-button-id"
        disabled={isBusy || !canRelease}
        onPress={onRelease}
      />
      <PvTouchable
        testID="vecos-unlock-button-id"
        aria-busy={isUnLocking}
        disabled={isBusy}
        onPress={onUnlock}
        style={[styles.lock, { backgroundColor: primary }]}
      >
        <PvImage name={isLocked ? 'closedWhiteLock' : 'openedWhiteLock'} size={wx(36)} color={getToneOn(primary)} />
        <PvText
          title={t(isLocked ? 'VECOSAPI__UNLOCK' : 'VECOSAPI__OPEN')}
          numberOfLines={1}
          maxFontSizeMultiplier={1.4} // the word fits in the circle
          style={[gStyles.text.boldWhite16, { color: getToneOn(primary) }]}
        />
        {isUnLocking && <LockLoader />}
      </PvTouchable>
      <SideButton
        icon="addOccupant"
        label={t('VECOSAPI__SHARE')}
        testID="vecos-add-occupant-button-id"
        disabled={isBusy || !canShare}
        onPress={onShare}
      />
    </View>
  );
};

/**
 * Each radius is half the width, which makes circles: 28 of 56, 48 of 96. The lock needs wx(96)
 * and wx(10) beneath it, so it stands out over the bar wherever hx(100) is less than that sum.
 */
const styles = StyleSheet.create({
  bar: {
    height: ACTION_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: color.background.white,
  },
  side: { width: wx(56), height: wx(56), alignItems: 'center', justifyContent: 'center', borderRadius: wx(28) },
  on: { ...gStyles.utils.shadow, backgroundColor: color.background.white },
  off: { backgroundColor: color.inactive, opacity: 0.5 },
  /** Rises over the bar where this is low, so that there is room for the ring. */
  lock: {
    width: wx(96),
    height: wx(96),
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: wx(10),
    borderRadius: wx(48),
  },
});
