import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { color, gStyles, shadow, wx } from '~/theme';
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
    position: 'absolute',
    top: '100%',
    left: wx(16),
    right: wx(16),
    zIndex: 1,
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
    ...shadow({ color: '#000000', offset: [0, 1], opacity: 0.22, radius: 2.22, elevation: 3 }),
  },
  suggestion: { ...gStyles.border.bottom, minHeight: 44, justifyContent: 'center', padding: wx(12) },
});
