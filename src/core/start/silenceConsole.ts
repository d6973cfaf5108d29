/** Anybody with a cable can read what a phone's application writes. */
export const silenceConsole = () => {
  const write = () => undefined;
  Object.assign(console, { log: write, info: write, warn: write, error: write });
};
