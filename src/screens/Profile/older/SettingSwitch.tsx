/*
 * Draws one bordered block with a switch and optional further rows, and puts the explanation below
 * the block.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

/**
 * The value is controlled from outside: the row keeps no state, so the caller has to pass the new
 * value back after onValueChange. Both texts arrive already translated.
 */
export interface SettingSwitchProps {
  title: string;
  description: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  /** Rows that lead to more of the same. */
  children?: ReactNode;
}

/** A switch with what it means under it. */
export const SettingSwitch = ({ title, description, children, ...state }: SettingSwitchProps) => (
  <View>
    <View style={styles.block}>
      <PvSwitch title={title} {...state} />
      {children}
    </View>
    <PvText title={description} style={[gStyles.text.gray12, styles.description]} />
  </View>
);

const styles = StyleSheet.create({
  block: { ...gStyles.border.top, ...gStyles.border.bottom },
  description: { paddingHorizontal: wx(16), paddingTop: wx(8) },
});
