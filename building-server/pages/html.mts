const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => escapes[sign] ?? sign);

/**
 * In a browser the application shows pages in a frame, and learns only from them where they are. Its scripts run here as
 * a phone's web view runs them.
 */
const frameScript = `<script>
  if (parent !== window) {
    parent.postMessage({ address: location.href }, '*');
    window.ReactNativeWebView = { postMessage: (data) => parent.postMessage(String(data), '*') };
    addEventListener('message', (event) => {
      if (event.source !== parent || !new URL(event.origin).hostname.endsWith('localhost')) return;
      if (typeof event.data?.runInPage !== 'string') return;
      event.stopImmediatePropagation();
      (0, eval)(event.data.runInPage);
    });
  }
</script>`;

/** A page with looks of its own; the body is HTML. */
export const documentOf = (title: string, language: string, body: string, init: ResponseInit = {}) =>
  new Response(
    `<!doctype html><html lang="${language}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <link rel="icon" href="data:,"><title>${title}</title>${frameScript}${body}</html>`,
    { ...init, headers: { 'content-type': 'text/html; charset=utf-8', ...init.headers } },
  );

/** They end a form: a card that the bank accepts, and one that it refuses. */
export const cardButtons = `<p><button name="card" value="accepted">Pay by card</button>
  <p><button name="card" value="refused">Pay by a card that is refused</button>`;

/** Leads on to another page. What was sent isn't sent again when that one is loaded again. */
export const seeOther = (location: string) => new Response(null, { status: 303, headers: { location } });

/** A plain page; the content is HTML. */
export const pageOf = (title: string, content: string) =>
  documentOf(title, 'en', `<body style="font: 16px/1.5 sans-serif; margin: 24px"><h1>${title}</h1>${content}`);
