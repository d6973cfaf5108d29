import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

/** The maker's colour, whatever the building's. */
export const accentColor = '#0059F7';

interface Props {
  icon: string;
  iconColor?: string;
  /** A line or a surface around the icon. */
  circle?: { borderColor?: string; backgroundColor?: string };
  title: string;
  text?: string;
  /** The buttons below. */
  children?: ReactNode;
}

/** One step on the way to the open door: what it is about, and what to do. */
export const SaltoStep = ({ icon, iconColor = accentColor, circle, title, text, children }: Props) => (
  <ScrollView contentContainerStyle={styles.step}>
    <View style={[styles.icon, circle && [styles.circle, circle]]}>
      <PvImage name={icon} size={wx(56)} color={iconColor} />
    </View>
    <LiveView text={[title, text].filter(Boolean).join('\n')} style={styles.words}>
      <PvText bold role="heading" title={title} style={[gStyles.text.bold18, gStyles.text.center]} />
      {text ? <PvText title={text} style={[gStyles.text.regular16, gStyles.text.center, styles.text]} /> : null}
    </LiveView>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  step: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24), padding: wx(24) },
  icon: { width: wx(112), height: wx(112), alignItems: 'center', justifyContent: 'center' },
  circle: { borderRadius: wx(56), borderWidth: 2, borderColor: 'transparent' },
  words: { gap: wx(8) },
  text: { color: color.text.secondary },
});
