/** Whether there is a mouse, or another pointer that can't swipe. */
export const hasMouse = () => false;
