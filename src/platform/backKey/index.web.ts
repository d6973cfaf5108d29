import type { Screens } from './types';

const getStep = (): number => history.state?.step ?? 0;

/**
 * The browser's Back button is the back key: its history gets an entry for everything that can be closed, each of
 * them when the screen opens, since browsers pass over entries that no touch of the user has led to.
 */
export const followBackKey = ({ getDepth, goBack }: Screens) => {
  let isMoving = false;

  /** A framed page adds entries of its own, so a count of steps would end at one of those. */
  const leaveSteps = async (count: number) => {
    const { navigation } = window;
    const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - count];
    if (!entry) return; // an old browser: its user presses Back more often
    isMoving = true;
    await navigation.traverseTo(entry.key).finished?.catch(() => undefined); // the user went elsewhere meanwhile
    isMoving = false;
    follow();
  };

  const follow = () => {
    if (isMoving) return;
    const depth = getDepth();
    for (let step = getStep() + 1; step <= depth; step++) history.pushState({ step }, '');
    if (getStep() > depth) void leaveSteps(getStep() - depth);
  };

  window.addEventListener('popstate', () => {
    if (isMoving) return;
    for (let depth = getDepth(); depth > getStep(); depth--) goBack();
    follow();
  });
  return follow;
};
