import { useEffect, useEffectEvent } from 'react';
import { countCovers, leaveTopCover, watchCovers } from './covers';
import type { Screens } from './types';

export { leaveCovers, useBackKey } from './covers';

/** For a screen on which nothing is typed, and so nothing lost: Escape leaves it, as it does a dialog. */
export const useEscape = (onEscape: () => void) => {
  const leave = useEffectEvent(onEscape);
  useEffect(() => {
    const hear = ({ key }: KeyboardEvent) => key === 'Escape' && leave();
    window.addEventListener('keyup', hear);
    return () => window.removeEventListener('keyup', hear);
  }, []);
};

const getStep = (): number => history.state?.step ?? 0;

/**
 * The browser's Back button is the back key: its history gets an entry for everything that can be closed, each of
 * them when it opens, since browsers pass over entries that no touch of the user has led to.
 */
export const followBackKey = ({ getDepth, goBack }: Screens) => {
  /** Where the history stands, or where it is on its way to. */
  let place = getStep();
  let isMoving = false;

  /** A framed page adds entries of its own, so a count of steps would end at one of those. */
  const leaveSteps = async (count: number) => {
    const { navigation } = window;
    const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - count];
    if (!entry) return; // an old browser: its user presses Back more often
    isMoving = true;
    place -= count;
    await navigation.traverseTo(entry.key).finished?.catch(() => undefined); // the user went elsewhere meanwhile
    isMoving = false;
    follow();
  };

  const follow = () => {
    if (isMoving) return;
    const depth = getDepth() + countCovers();
    for (place = getStep(); place < depth; place++) history.pushState({ step: place + 1 }, '');
    if (place > depth) void leaveSteps(place - depth);
  };

  /** What opens and closes in one turn takes each other's place, and the history stays. */
  const followSoon = () => setTimeout(follow);
  watchCovers(followSoon);

  const hear = () => {
    // None when the history has only followed: the user may go back before that has ended.
    const stepsBack = place - getStep();
    place = getStep();
    // The screens below a cover don't move, even if it stays.
    if (stepsBack > 0 && countCovers() > 0) leaveTopCover();
    else for (let step = 0; step < stepsBack; step++) goBack();
    followSoon();
  };
  window.addEventListener('popstate', hear);
  return { follow, stop: () => window.removeEventListener('popstate', hear) };
};
