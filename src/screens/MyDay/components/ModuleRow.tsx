import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { Skeleton } from '~/components/Skeleton';
import { WidgetWrapper } from '~/screens/Attendance';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface ModuleRowProps {
  icon: string;
  title: string;
  /** What the day holds of it. */
  children: ReactNode;
  onPress: () => void;
}

/** A card of one line, which leads to a module. */
export const ModuleRow = ({ icon, title, children, onPress }: ModuleRowProps) => (
  <WidgetWrapper style={gStyles.mh16}>
    <PvTouchable onPress={onPress} style={styles.row}>
      <PvImage name={icon} size={wx(32)} />
      <PvText title={title} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
      {children}
    </PvTouchable>
  </WidgetWrapper>
);

/** The user has a place. */
export const TakenPlace = ({ name }: { name?: string | null }) => (
  <>
    <PvImage name="radioOn" size={wx(16)} color={color.text.lightGreen} />
    <PvText title={name} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
  </>
);

export const NoPlace = () => (
  <>
    <PvImage name="closeCircleRed" size={wx(16)} color={color.text.lightGray} />
    <PvText title={t('NONE')} style={gStyles.text.regular14} />
  </>
);

export const LoadingPlace = () => <Skeleton style={styles.loading} />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8), height: wx(56), paddingHorizontal: wx(16) },
  loading: { width: wx(64), height: wx(16), backgroundColor: color.lightGray },
});
