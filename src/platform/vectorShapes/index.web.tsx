import type { KeyboardEvent } from 'react';
import type { PressableShapeProps } from './types';

/** A part of a vector drawing that is a button. */
export const PressableShape = ({ onPress, 'aria-selected': selected, ...shape }: PressableShapeProps) => {
  const pressWithKey = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault(); // would scroll the page
    onPress();
  };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a vector drawing can't hold a button.
    <g
      {...shape}
      role="button"
      tabIndex={0}
      aria-pressed={selected}
      onClick={onPress}
      onKeyDown={pressWithKey}
      style={{ cursor: 'pointer' }}
    />
  );
};

/** Draws an SVG document over its whole parent: as a picture, in which no script runs. */
export const VectorDocument = ({ text }: { text: string }) => (
  <img
    alt=""
    draggable={false}
    src={`data:image/svg+xml,${encodeURIComponent(text)}`}
    style={{ width: '100%', height: '100%', objectFit: 'contain' }}
  />
);
