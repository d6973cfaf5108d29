/** Pages encode what they post, some of them twice. */
const decode = (text: string) => {
  try {
    return decodeURIComponent(decodeURI(text));
  } catch {
    return text;
  }
};

/** The page waits for its settings. */
export const isReady = (message?: string) => Boolean(message) && decode(message ?? '') === 'ulink:ready';
