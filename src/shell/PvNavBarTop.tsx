import { type ReactElement, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { store } from '~/core/state';
import { color, gStyles, IS_ANDROID, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { closeScreen, isInModal, type ScreenType } from './screenType';

interface Props {
  type: ScreenType;
  title: string;
  /** The line under the title. */
  navSubtitle?: string;
  isBuildingIconDisabled?: boolean;
  noNavLeftButton?: boolean;
  buttons: ReactElement[];
  /** Takes the place of closing the screen. */
  closeFn?: () => void;
  componentId: string;
  /** For developers only, and out of the way of screen readers. */
  onTitlePress?: () => void;
}

const LeftButton = ({ type, closeFn, componentId }: Pick<Props, 'type' | 'closeFn' | 'componentId'>) => {
  const isModal = type === 'modal';
  const close = () => {
    if (closeFn) closeFn();
    else if (!store?.getState().progress.inProgress) closeScreen(type, componentId);
  };
  return (
    <PvTouchable
      style={styles.leftButton}
      onPress={close}
      testID={isModal ? 'navigation-close-button-id' : 'navigation-back-button-id'}
      aria-label={t(isModal ? 'CLOSE' : 'BACK')}
    >
      {isModal ? (
        <PvImage name="close" size={24} color={color.text.lightGray} />
      ) : (
        <PvImage name="chevronBack" size={24} />
      )}
    </PvTouchable>
  );
};

/** The bar over a screen: back or close, the title over the building's name, and the screen's own buttons. */
export const PvNavBarTop = ({
  type,
  title,
  navSubtitle,
  isBuildingIconDisabled,
  noNavLeftButton,
  buttons,
  onTitlePress,
  ...leftButton
}: Props) => {
  const hasLeftButton = !noNavLeftButton && type !== 'root';
  const leftWidth = wx(8) + (hasLeftButton ? 44 : 0);
  const [buttonsWidth, setButtonsWidth] = useState(0);
  /** Keeps the title in the middle, beside the wider of the two sides. A long title takes this room first. */
  const balance = (room: number) => <View style={[styles.balance, { maxWidth: Math.max(room, 0) }]} />;
  return (
    <View style={[styles.bar, isInModal(type) ? styles.modalBar : styles.screenBar]} role="banner">
      <View style={[styles.left, { width: leftWidth, paddingLeft: type === 'screen' ? wx(4) : wx(8) }]}>
        {hasLeftButton && <LeftButton type={type} {...leftButton} />}
      </View>
      {balance(buttonsWidth - leftWidth)}
      <Pressable style={styles.center} disabled={!onTitlePress} onPress={onTitlePress} accessible={false} tabIndex={-1}>
        <PvText
          title={title}
          numberOfLines={1}
          style={[gStyles.text.regular18, styles.title]}
          role={title ? 'heading' : undefined}
          testID="screen-title"
        />
        {navSubtitle ? (
          <View style={styles.subtitleRow}>
            <View style={styles.subtitleRoom} />
            <View style={styles.subtitle} testID="navigation-building-button-id">
              {!isBuildingIconDisabled && <PvImage name="building" style={styles.buildingIcon} />}
              <PvText title={navSubtitle} numberOfLines={1} style={[gStyles.text.gray14, styles.subtitleText]} />
            </View>
            <View style={styles.subtitleRoom} />
          </View>
        ) : null}
      </Pressable>
      {balance(leftWidth - buttonsWidth)}
      <View style={styles.right}>
        <View style={styles.buttons} onLayout={({ nativeEvent }) => setButtonsWidth(nativeEvent.layout.width)}>
          {buttons.map((button, index) => (
            <View key={index}>{button}</View>
          ))}
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  screenBar: {
    minHeight: wx(44) + (IS_IOS ? wx(24) : wx(12)),
    paddingTop: IS_IOS ? wx(24) : 0,
    backgroundColor: color.background.white,
  },
  modalBar: { minHeight: wx(44), paddingTop: wx(8) },
  left: { flexDirection: 'row', alignItems: 'center' },
  leftButton: { minWidth: 44, minHeight: 44, padding: wx(8), alignItems: 'center', justifyContent: 'center' },
  center: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    minWidth: '35%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: wx(4),
  },
  title: { paddingTop: 0, textAlign: 'center' },
  subtitleRow: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'center' },
  // The share of the row that the name may not fill: asked for here, it doesn't cost the name its last letters.
  subtitleRoom: { width: wx(20), flexShrink: 1e6 },
  subtitle: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: IS_ANDROID ? '85%' : '80%',
  },
  buildingIcon: { width: wx(14), height: wx(14), marginRight: wx(4) },
  subtitleText: { flexShrink: 1, textAlign: 'center', letterSpacing: -0.3 },
  balance: { flexGrow: 1e6, flexBasis: 0 },
  // As wide as its buttons, whose words shrink only where they would take more than half of the bar.
  right: { maxWidth: '50%', flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  buttons: { flexDirection: 'row', alignItems: 'center', paddingRight: wx(16) },
});
