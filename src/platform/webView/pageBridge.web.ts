/**
 * What a phone gives every page that it shows, as a script for pages made of a text: a way to post, and to run what the
 * application asks for. Pages of the local building bring the same by themselves.
 */
export const pageBridge = `<script>
  window.ReactNativeWebView = { postMessage: (data) => parent.postMessage(String(data), '*') };
  addEventListener('message', (event) => {
    if (event.source !== parent || typeof event.data?.runInPage !== 'string') return;
    event.stopImmediatePropagation();
    (0, eval)(event.data.runInPage);
  });
</script>`;

/** The request that the page's part answers. */
export const toRequest = (script: string) => ({ runInPage: script });
