import { useState } from 'react';
import { showModal } from '~/navigation/operations';
import { type DemoFloors, type DemoSpace, toggleFavourite } from './demoSpaces';

export type ChangeFavStatus = (space: DemoSpace) => void;

/** A list's own copy of its spaces. What becomes a favourite there is told to whoever has opened the list. */
export const useDemoSpaces = <Spaces extends DemoSpace[] | DemoFloors>(
  given: Spaces,
  changeFavStatus?: ChangeFavStatus,
) => {
  const [spaces, setSpaces] = useState(given);
  const updateFavArray: ChangeFavStatus = (space) => {
    setSpaces((current) => toggleFavourite(current, space.id));
    changeFavStatus?.(space);
  };
  const openSpace = (space: DemoSpace) =>
    void showModal({ screen: 'gtb_demo.detail', passProps: { space, changeFavStatus: updateFavArray } });
  return { spaces, updateFavArray, openSpace };
};
