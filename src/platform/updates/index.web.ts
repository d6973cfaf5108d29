import type { FoundUpdate } from './types';

// A browser loads the newest page by itself: there is never anything to find.
export const getRunningLabel = (): string | undefined => undefined;
export const findUpdate = async (_deploymentKey?: string): Promise<FoundUpdate | undefined> => undefined;
export const downloadUpdate = async (_onProgress: (fraction: number) => void) => undefined;

const coverStyle = `
  position: fixed; inset: 0; z-index: 1; display: grid; place-items: center; background: #fff; color: #232626;
  font: 16px/1.4 ABCMarfa-Regular, system-ui, sans-serif;`;

export const restartApplication = async (text: string) => {
  const cover = document.createElement('div');
  cover.setAttribute('role', 'status');
  cover.style.cssText = coverStyle;
  cover.textContent = text;
  document.body.append(cover);
  location.reload();
};

/** The page keeps it by itself. */
export const keepLaunchPicture = () => {};

/** Takes away the name and the picture that the page shows until the application has a screen. */
export const uncoverApplication = () => document.getElementById('launch')?.remove();
