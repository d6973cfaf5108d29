export const hasMouse = () => window.matchMedia('(any-pointer: fine)').matches;
