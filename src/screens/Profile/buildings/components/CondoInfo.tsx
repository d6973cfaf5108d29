import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { capitalize } from '~/core/texts';
import { gStyles, wx } from '~/theme';

interface CondoInfoProps {
  title: string;
  /** Those that say something stand below each other. */
  values: readonly (string | false | null | undefined)[];
}

/** One thing that a building knows of somebody. */
export const CondoInfo = ({ title, values }: CondoInfoProps) => {
  const told = values.filter((value) => typeof value === 'string' && value !== '' && value !== '-') as string[];
  return (
    <View style={[styles.block, gStyles.border.bottom]}>
      <PvText title={title} style={gStyles.text.bold14} />
      {(told.length > 0 ? told : ['-']).map((value) => (
        <PvText key={value} title={capitalize(value)} style={gStyles.text.regular14} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ block: { gap: wx(4), marginHorizontal: wx(16), paddingVertical: wx(12) } });
