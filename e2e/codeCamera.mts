import type { Page } from 'playwright-core';
import { drawCode } from '../building-server/pages/drawCode.mts';

/** Gives the pages that are opened from now on a camera, which sees what `showCode` holds before it. */
export const addCamera = (page: Page) =>
  page.addInitScript(() => {
    const canvas = document.createElement('canvas');
    canvas.width = 640;
    canvas.height = 480;
    const picture = new Image();
    const see = () => {
      const context = canvas.getContext('2d');
      if (!context) return;
      context.fillStyle = '#bbb';
      context.fillRect(0, 0, canvas.width, canvas.height);
      if (picture.src) context.drawImage(picture, 170, 90, 300, 300);
    };
    setInterval(see, 100);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
    Object.assign(window, {
      showPicture: (address: string) => {
        picture.src = address;
      },
    });
  });

/** Holds a picture before the camera. */
export const showPicture = (page: Page, address: string) =>
  page.evaluate((shown) => (window as unknown as { showPicture(address: string): void }).showPicture(shown), address);

/** Holds the QR code of a text there. */
export const showCode = async (page: Page, text: string) => showPicture(page, await drawCode(text));

/** Takes it away. */
export const hideCode = (page: Page) => showPicture(page, '');
