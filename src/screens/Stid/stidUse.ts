import { deviceStorage } from '~/platform/storage';

const key = 'STID-USE';
const pause = 2000;

/** Whether the kit has been started on this phone, and isn't just starting again. */
export const wasStidUsed = async () => (await deviceStorage.getItem(key)) === 'true';

export const writeStidUse = (isUsed: boolean) =>
  deviceStorage
    .setItem(key, String(isUsed))
    .catch((error) => console.warn('The use of the badge was not noted', error));

/** Only after a while: a kit that takes the program down with it is not started again at the next launch. */
export const noteStidUse = () => void setTimeout(() => writeStidUse(true), pause);
