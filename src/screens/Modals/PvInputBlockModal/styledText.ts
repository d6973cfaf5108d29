import { toggleValue } from '~/core/values';
import type { StyledRun, TextSelection } from '~/platform/styledInput';

const getText = (runs: readonly StyledRun[]) => runs.map(({ text }) => text).join('');

const isAlike = (one: StyledRun, other: StyledRun) => one.styles.join() === other.styles.join();

/** Without empty runs, and neighbours of the same styles as one. */
const join = (runs: readonly StyledRun[]) => {
  const joined: StyledRun[] = [];
  for (const run of runs) {
    const last = joined.at(-1);
    if (last && isAlike(last, run)) joined.splice(-1, 1, { ...last, text: last.text + run.text });
    else if (run.text !== '') joined.push(run);
  }
  return joined;
};

const cut = (runs: readonly StyledRun[], start: number, end: number) => {
  let position = 0;
  return runs.map((run) => {
    const from = position;
    position += run.text.length;
    return { ...run, text: run.text.slice(Math.max(start - from, 0), Math.max(end - from, 0)) };
  });
};

/** The styles of the selected text that all of it has; at the cursor, those of the character before it. */
export const getStyles = (runs: readonly StyledRun[], { start, end }: TextSelection): readonly string[] => {
  const [first, ...others] = join(cut(runs, start === end ? start - 1 : start, end));
  return first?.styles.filter((name) => others.every(({ styles }) => styles.includes(name))) ?? [];
};

/** Takes the style from the selected text if all of it has it, else gives it to all. */
export const toggleStyle = (runs: readonly StyledRun[], selection: TextSelection, name: string) => {
  const { start, end } = selection;
  const isOn = getStyles(runs, selection).includes(name);
  const changed = cut(runs, start, end).map(({ text, styles }) => ({
    text,
    styles: styles.includes(name) === isOn ? toggleValue(styles, name) : styles,
  }));
  return join([...cut(runs, 0, start), ...changed, ...cut(runs, end, getText(runs).length)]);
};

/** What the user types next, where no text was selected when a style was chosen for it. */
export interface TypedStyles {
  place: number;
  styles: readonly string[];
}

const countAlike = (isAlikeAt: (index: number) => boolean, most: number) => {
  let count = 0;
  while (count < most && isAlikeAt(count)) count += 1;
  return count;
};

/**
 * The runs once the field holds another text, changed at the cursor or before it. What is new there has the styles
 * chosen for its place, else those of the character before it.
 */
export const replaceText = (runs: readonly StyledRun[], text: string, cursor: number, typed?: TypedStyles) => {
  const former = getText(runs);
  const shorter = Math.min(former.length, text.length);
  const start = countAlike((index) => former[index] === text[index], Math.min(cursor, shorter));
  const end = countAlike((index) => former.at(-1 - index) === text.at(-1 - index), shorter - start);
  const styles = typed?.place === start ? typed.styles : getStyles(runs, { start, end: start });
  return join([
    ...cut(runs, 0, start),
    { text: text.slice(start, text.length - end), styles },
    ...cut(runs, former.length - end, former.length),
  ]);
};
