import { Platform } from 'react-native';

/** A value as a script can hold it, in a page too. */
export const toLiteral = (value: unknown) => JSON.stringify(value ?? null).replaceAll('<', '\\u003c');

/**
 * What a page that was made for this application expects when it has loaded: a way to post, and its width. `extra` is a
 * script that runs after that.
 */
export const getWebviewScript = (extra = '') => {
  const script = `
    window.RNPostMessage = function (message) { window.ReactNativeWebView.postMessage(message); };
    var viewport = document.createElement('meta');
    viewport.name = 'viewport';
    viewport.content = 'width=device-width, initial-scale=1, maximum-scale=0.99, user-scalable=0';
    document.head.appendChild(viewport);
    if (document.body) document.body.style.minWidth = '0px';
    ${extra}`;
  return Platform.OS === 'ios' ? `(function () {${script}\n})();` : script;
};

/** Gives a page a message, which it receives as an event of its window. */
export const getInjectableJSMessage = (message: unknown) =>
  `(function () { window.postMessage(${toLiteral(JSON.stringify(message))}); })();`;

/** What a page has posted: some encode it, a few of them twice. */
export const decodeMessage = (message: string) => {
  try {
    return decodeURIComponent(decodeURI(message));
  } catch {
    return message;
  }
};
