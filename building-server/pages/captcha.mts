/*
 * Serves a script that draws a tick box into the page's `.g-recaptcha` element. The proof is made
 * on the server and written into the script; ticking hands it to the function that `data-callback`
 * names, and unticking calls the one in `data-expired-callback`.
 */
import { proveHumanity } from '../building/captcha.mts';
import type { Route } from '../http/routes.mts';

/** Draws a box to tick into the page's widget, and answers as the page has asked for it. */
const writeWidget = (proof: string) => `
  const draw = () => {
    const widget = document.querySelector('.g-recaptcha');
    const label = document.createElement('label');
    const box = document.createElement('input');
    box.type = 'checkbox';
    box.addEventListener('change', () => {
      if (box.checked) window[widget.dataset.callback](${JSON.stringify(proof)});
      else window[widget.dataset.expiredCallback]();
    });
    label.style = 'display: block; font: 16px/44px sans-serif';
    label.append(box, " I'm not a robot");
    widget.append(label);
  };
  if (document.readyState === 'loading') addEventListener('DOMContentLoaded', draw);
  else draw();`;

/**
 * Each request makes its own proof, so the script must not be stored: a copy would hand out an old
 * one.
 */
export const captchaRoutes: Record<string, Route> = {
  'GET /captcha.js': () =>
    new Response(writeWidget(proveHumanity()), {
      headers: { 'content-type': 'text/javascript', 'cache-control': 'no-store' },
    }),
};
