export const hasMouse = () => window.matchMedia('(any-pointer: fine)').matches;
export const hasTouch = () => window.matchMedia('(any-pointer: coarse)').matches;
