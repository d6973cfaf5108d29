/** What the page reports again and again beside the answers of the widget. */
const heightReport = /^\d{1,5}$/;

const answeredHeight = 100;
/** The pictures that the widget may ask about need that much. */
const leastHeight = 500;

export const readCaptchaMessage = (message: string): { height?: number; answer?: string } => {
  if (!message) return {};
  if (!heightReport.test(message)) return { height: answeredHeight, answer: message };
  const height = Number(message);
  return { height: height > 200 ? height + 20 : height };
};

export const getCaptchaHeight = (reported: number, isDone: boolean) =>
  isDone ? answeredHeight : Math.max(reported, leastHeight);

interface CaptchaPage {
  siteKey: string;
  /** Address of the widget's script. */
  script: string;
  language: string;
}

const escapeAttribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/** A page with nothing but the widget, whose answers it posts. */
export const writeCaptchaPage = ({ siteKey, script, language }: CaptchaPage) => `<!DOCTYPE html>
<html lang="${language}">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <script>
      const post = (message) => window.ReactNativeWebView.postMessage(message);
      function onloadCallback() {}
      function onDataCallback(token) { post(token); }
      function onDataExpiredCallback() { post('expired'); }
      function onDataErrorCallback() { post('error'); }
    </script>
    <script src="${escapeAttribute(script)}?hl=${language}" async defer></script>
  </head>
  <body style="margin: 0">
    <div style="text-align: center">
      <div id="recaptchaDiv" class="g-recaptcha" style="display: inline-block" data-sitekey="${escapeAttribute(siteKey)}"
        data-callback="onDataCallback" data-expired-callback="onDataExpiredCallback"
        data-error-callback="onDataErrorCallback"></div>
    </div>
  </body>
</html>`;

/** Reports the height of the page, or of what the widget has laid over it. */
export const heightReporter = `
  setInterval(() => {
    let height = 100;
    try {
      const overlay = document.body.lastElementChild;
      height = document.body.offsetHeight;
      if (overlay && overlay.style.visibility === 'visible') {
        overlay.style.background = 'transparent';
        height = overlay.lastElementChild.lastElementChild.lastElementChild.offsetHeight;
      }
    } catch {}
    window.ReactNativeWebView.postMessage(String(Math.round(height) || 100));
  }, 200);
  true;`;
