import { StyleSheet, View } from 'react-native';
import { capitalize } from '~/core/texts';
import { toggleValue } from '~/core/values';
import { wx } from '~/theme';
import { PvButton } from '../PvButton';

interface MachineChoiceProps {
  types: string[];
  chosen: string[];
  onChange: (chosen: string[]) => void;
}

/** The kinds of machine that a rating is about: at least one. */
export const MachineChoice = ({ types, chosen, onChange }: MachineChoiceProps) => (
  <View style={styles.row}>
    {types.map((type) => {
      const isChosen = chosen.includes(type);
      return (
        <PvButton
          key={type}
          toggle
          selected={isChosen}
          title={capitalize(type.toLowerCase())}
          disabled={isChosen && chosen.length === 1}
          onPress={() => onChange(toggleValue(chosen, type))}
          style={styles.button}
        />
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: wx(8) },
  button: { paddingHorizontal: wx(16) },
});
