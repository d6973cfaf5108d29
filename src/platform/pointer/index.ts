/** Whether there is a mouse, or another pointer that can't swipe. */
export const hasMouse = () => false;

/** Whether a finger can swipe. */
export const hasTouch = () => true;
