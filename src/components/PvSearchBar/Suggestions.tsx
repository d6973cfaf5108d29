import { ScrollView, StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface SuggestionsProps {
  suggestions: string[];
  /** The height that they may fill. */
  room: number;
  onChoose: (suggestion: string) => void;
}

/** Proposals laid over what stands below the field. */
export const Suggestions = ({ suggestions, room, onChoose }: SuggestionsProps) => (
  <View style={[styles.room, { height: room }]}>
    <ScrollView style={styles.list} nestedScrollEnabled keyboardShouldPersistTaps="handled">
      {suggestions.map((suggestion) => (
        <PvTouchable key={suggestion} style={styles.suggestion} onPress={() => onChoose(suggestion)}>
          <PvText title={suggestion} style={gStyles.text.primary12} />
        </PvTouchable>
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  room: { pointerEvents: 'box-none' },
  list: {
    ...gStyles.border.bordered,
    ...gStyles.utils.borderShadow,
    flexGrow: 0,
    marginHorizontal: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  suggestion: { ...gStyles.border.bottom, minHeight: 44, justifyContent: 'center', padding: wx(12) },
});
