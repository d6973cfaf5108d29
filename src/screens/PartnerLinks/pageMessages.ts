import { decodeMessage } from '~/platform/webView';

/** The page waits for its settings. */
export const isReady = (message = '') => decodeMessage(message) === 'ulink:ready';
