/*
 * Stacks the tools for writing: formatting and additions side by side, hashtag suggestions below.
 * It only hands things on: the editor's handle to the formatting, the hashtag and its press
 * handler to the suggestions, all other props to the add buttons.
 */
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { keepsFocus } from '~/platform/styledInput';
import { color, gStyles, wx } from '~/theme';
import { AddButtons, type PostAdditions } from './AddButtons';
import { FormattingToolbar } from './FormattingToolbar';
import type { KesuPostEditorHandle } from './KesuPostEditor';
import { TagSuggestions } from './TagSuggestions';

interface WritingBarProps extends PostAdditions {
  editor: RefObject<KesuPostEditorHandle | null>;
  /** The hashtag that is being written. */
  tagQuery: string;
  onTagPress: (word: string) => void;
}

/** Lies over the keyboard while the text is being written. */
export const WritingBar = ({ editor, tagQuery, onTagPress, ...additions }: WritingBarProps) => (
  <View style={styles.bar} {...keepsFocus}>
    <View style={styles.tools}>
      <FormattingToolbar editor={editor} />
      <AddButtons {...additions} />
    </View>
    <TagSuggestions tagQuery={tagQuery} onTagPress={onTagPress} />
  </View>
);

/**
 * The tools keep a fixed height, so the bar grows only by the suggestions, while they are shown.
 */
const styles = StyleSheet.create({
  bar: { ...gStyles.border.top, backgroundColor: color.background.white },
  tools: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: wx(56) },
});
