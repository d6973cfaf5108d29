interface Screens {
  getDepth(): number;
  goBack(): void;
}

const getStep = (): number => history.state?.step ?? 0;

/**
 * The browser's Back button is the back key: its history gets an entry for every screen that can be closed, each of
 * them when the screen opens, since browsers pass over entries that no touch of the user has led to.
 */
export const followBackKey = ({ getDepth, goBack }: Screens) => {
  let isMoving = false;

  const follow = () => {
    if (isMoving) return;
    const depth = getDepth();
    for (let step = getStep() + 1; step <= depth; step++) history.pushState({ step }, '');
    if (getStep() > depth) {
      isMoving = true;
      history.go(depth - getStep());
    }
  };

  window.addEventListener('popstate', () => {
    if (isMoving) isMoving = false;
    else for (let depth = getDepth(); depth > getStep(); depth--) goBack();
    follow();
  });
  return follow;
};
