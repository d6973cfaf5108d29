import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { color, vw, wx } from '~/theme';

interface ControlPageProps {
  /** The name of a picture that shows what is set. */
  picture?: string;
  /** Takes the place of the picture. */
  display?: ReactNode;
  children: ReactNode;
}

/** The page of one device: what is set, and the controls below it. */
export const ControlPage = ({ picture, display, children }: ControlPageProps) => (
  <View style={styles.page}>
    <View style={styles.display}>{display ?? <PvImage name={picture} style={styles.picture} />}</View>
    <View style={styles.controls}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background.white },
  display: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: wx(16) },
  picture: { width: vw.width * 0.8, height: '100%', maxHeight: vw.width * 0.8 },
  controls: { gap: wx(16), padding: wx(16) },
});
