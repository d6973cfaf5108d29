import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import type { StyledInputProps, StyledRun, TextSelection } from './types';

export type { StyledRun, TextSelection } from './types';

const draw = (field: HTMLElement, runs: readonly StyledRun[], looks: StyledInputProps['looks']) => {
  const spans = runs.map(({ text, styles }) => {
    const span = document.createElement('span');
    span.textContent = text;
    Object.assign(span.style, ...styles.map((name) => looks[name]));
    return span;
  });
  // A line that is still empty has no height of its own.
  const isLineOpen = runs.at(-1)?.text.endsWith('\n');
  field.replaceChildren(...spans, ...(isLineOpen ? [document.createElement('br')] : []));
};

const readSelection = (field: HTMLElement): TextSelection | undefined => {
  const selection = document.getSelection();
  if (!selection?.rangeCount || !field.contains(selection.anchorNode)) return undefined;
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
  const countTo = (node: Node, offset: number) => {
    const before = document.createRange();
    before.selectNodeContents(field);
    before.setEnd(node, offset);
    return before.toString().length;
  };
  return { start: countTo(startContainer, startOffset), end: countTo(endContainer, endOffset) };
};

const showSelection = (field: HTMLElement, { start, end }: TextSelection) => {
  const place = (offset: number): [Node, number] => {
    let left = offset;
    for (const { firstChild } of field.children) {
      const length = firstChild?.textContent?.length ?? 0;
      if (firstChild && left <= length && !(left === length && firstChild.textContent?.endsWith('\n'))) {
        return [firstChild, left];
      }
      left -= length;
    }
    return [field, field.childNodes.length - (field.lastElementChild?.tagName === 'BR' ? 1 : 0)];
  };
  document.getSelection()?.setBaseAndExtent(...place(start), ...place(end));
};

/** A field whose text has styles. It only shows the runs: the owner changes them as the text changes. */
export const StyledInput = ({ runs, looks, selection, placeholder, style, testID, ...props }: StyledInputProps) => {
  const field = useRef<HTMLDivElement>(null);

  const report = useEffectEvent((text: string, cursor?: TextSelection) => {
    props.onChangeText(text);
    if (cursor) props.onSelect(cursor);
  });
  const select = useEffectEvent((range: TextSelection) => props.onSelect(range));

  useLayoutEffect(() => {
    if (!field.current) return;
    draw(field.current, runs, looks);
    if (document.activeElement === field.current) showSelection(field.current, selection);
  }, [runs, looks]);

  // Before anybody can write: what is typed until an effect has run would be lost.
  useLayoutEffect(() => {
    const element = field.current;
    if (!element) return;
    const read = () => report(element.textContent ?? '', readSelection(element));
    const onInput = (event: Event) => !(event as InputEvent).isComposing && read();
    // A browser would make a line break of elements instead of a character.
    const onBeforeInput = (event: InputEvent) => {
      const range = readSelection(element);
      if (!range || !['insertParagraph', 'insertLineBreak'].includes(event.inputType)) return;
      event.preventDefault();
      const text = element.textContent ?? '';
      const cursor = range.start + 1;
      report(`${text.slice(0, range.start)}\n${text.slice(range.end)}`, { start: cursor, end: cursor });
    };
    const onSelectionChange = () => {
      const range = document.activeElement === element && readSelection(element);
      if (range) select(range);
    };
    element.addEventListener('input', onInput);
    element.addEventListener('compositionend', read);
    element.addEventListener('beforeinput', onBeforeInput);
    document.addEventListener('selectionchange', onSelectionChange);
    if (props.autoFocus) {
      element.focus({ preventScroll: true });
      showSelection(element, selection);
    }
    return () => document.removeEventListener('selectionchange', onSelectionChange);
  }, []);

  const isEmpty = runs.every(({ text }) => text === '');
  const { minHeight, padding, borderWidth, borderColor, borderRadius, color, fontFamily, fontSize } =
    (StyleSheet.flatten(style) as TextStyle | undefined) ?? {};
  const box = { minHeight, padding, borderRadius, color, fontFamily, fontSize } as React.CSSProperties;
  return (
    <div style={{ position: 'relative' }}>
      {isEmpty && (
        <div
          aria-hidden
          style={{ ...box, position: 'absolute', margin: borderWidth, opacity: 0.5, pointerEvents: 'none' }}
        >
          {placeholder}
        </div>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a field of the browser's own has no styles in its text */}
      <div
        ref={field}
        role="textbox"
        tabIndex={0}
        aria-multiline
        aria-label={props['aria-label']}
        aria-placeholder={placeholder}
        data-testid={testID}
        contentEditable="plaintext-only"
        suppressContentEditableWarning
        onFocus={props.onFocus}
        onBlur={props.onBlur}
        onKeyDown={(event) => {
          const look = (event.ctrlKey || event.metaKey) && Object.keys(looks).find((name) => name[0] === event.key);
          if (!look) return;
          event.preventDefault();
          props.onToggle(look);
        }}
        style={{
          ...box,
          boxSizing: 'border-box',
          border: `${Number(borderWidth ?? 0)}px solid ${String(borderColor)}`,
          outline: 'none',
          whiteSpace: 'pre-wrap',
          overflowWrap: 'anywhere',
        }}
      />
    </div>
  );
};

/** For buttons that act on the field: a press on them leaves it the focus. */
export const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };
