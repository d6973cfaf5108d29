import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface SuggestionsProps {
  suggestions: string[];
  onChoose: (suggestion: string) => void;
}

/** Proposals laid over what stands below the field. */
export const Suggestions = ({ suggestions, onChoose }: SuggestionsProps) => {
  const { height } = useWindowDimensions();
  return (
    <ScrollView
      style={[styles.list, { maxHeight: height / 2 }]}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
    >
      {suggestions.map((suggestion) => (
        <PvTouchable key={suggestion} style={styles.suggestion} onPress={() => onChoose(suggestion)}>
          <PvText title={suggestion} style={gStyles.text.primary12} />
        </PvTouchable>
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  list: {
    ...gStyles.border.bordered,
    ...gStyles.utils.borderShadow,
    position: 'absolute',
    top: '100%',
    left: wx(16),
    right: wx(16),
    zIndex: 1,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  suggestion: { ...gStyles.border.bottom, minHeight: 44, justifyContent: 'center', padding: wx(12) },
});
