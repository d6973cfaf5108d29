import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';

interface PanelProps {
  label: string;
  sectionTestID: string;
  onPress?: () => void;
  hideTitleBorder?: boolean;
  infoIcon?: string;
  infoText?: string;
  children?: ReactNode;
}

/** A titled part of the overview. What is in it can be pressed by itself, so the children stand beside the button. */
export const Panel = ({ label, sectionTestID, onPress, hideTitleBorder, ...panel }: PanelProps) => {
  const { infoIcon, infoText, children } = panel;
  const head = (
    <>
      <View style={[styles.title, !hideTitleBorder && gStyles.border.bottom]}>
        <PvText role="heading" title={label} testID={sectionTestID} style={gStyles.text.bold16} />
      </View>
      {infoIcon && infoText ? (
        <View style={styles.info}>
          <PvImage name={infoIcon} size={wx(24)} color={color.text.primary} />
          <PvText title={infoText} style={styles.infoText} />
        </View>
      ) : null}
    </>
  );
  return (
    <View style={styles.panel}>
      {onPress ? <PvTouchable onPress={onPress}>{head}</PvTouchable> : head}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  panel: { marginTop: wx(8), backgroundColor: color.mainBackground },
  title: { minHeight: 44, justifyContent: 'center', marginHorizontal: wx(16), paddingVertical: wx(8) },
  info: { flexDirection: 'row', alignItems: 'center', gap: wx(8), padding: wx(16) },
  infoText: { ...gStyles.text.regular16, flex: 1 },
});
