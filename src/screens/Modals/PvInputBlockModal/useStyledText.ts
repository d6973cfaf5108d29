import { useState } from 'react';
import { toggleValue } from '~/core/values';
import type { StyledRun, TextSelection } from '~/platform/styledInput';
import { getStyles, replaceText, type TypedStyles, toggleStyle } from './styledText';

/** A text with styles while it is being written. */
export const useStyledText = (initialRuns: () => readonly StyledRun[]) => {
  const [runs, setRuns] = useState(initialRuns);
  const [selection, select] = useState<TextSelection>(() => {
    const end = runs.reduce((length, { text }) => length + text.length, 0);
    return { start: end, end }; // whoever comes back writes on
  });
  const [typed, setTyped] = useState<TypedStyles>();
  const { start, end } = selection;
  const styles = typed && start === end && typed.place === start ? typed.styles : getStyles(runs, selection);

  return {
    runs,
    selection,
    select,
    /** At the cursor, or of all the selected text. */
    styles,
    changeText(text: string) {
      setRuns(replaceText(runs, text, start, typed));
      setTyped(undefined);
    },
    toggle(name: string) {
      if (start === end) setTyped({ place: start, styles: toggleValue(styles, name) });
      else setRuns(toggleStyle(runs, selection, name));
    },
  };
};
