import { useEffect, useState } from 'react';
import { readList, Store } from '~/core/storage';
import { registerSessionService } from '~/server/session/services';

/** Width by height of the pictures that were shown, by file: the next time each has its place before it loads. */
const ratios = new Map<string, number>();

const store = Store.getStore('Kesu');
const storedKey = 'pictureRatios';
const mostKept = 300;
const savingTime = 1000;
let saving: ReturnType<typeof setTimeout> | undefined;

const save = () => {
  const latest = [...ratios].slice(-mostKept);
  store.setItem(storedKey, JSON.stringify(latest)).catch(() => undefined); // they are read from the pictures again
};

const remember = (file: string, ratio: number) => {
  ratios.set(file, ratio);
  clearTimeout(saving);
  saving = setTimeout(save, savingTime);
};

const isEntry = (value: unknown): value is [file: string, ratio: number] => Array.isArray(value) && value[1] > 0;

const reading = readList(storedKey, isEntry, store).then((kept) => {
  for (const [file, ratio] of kept ?? []) if (!ratios.has(file)) ratios.set(file, ratio);
});

registerSessionService({
  forgetUser: () => {
    clearTimeout(saving);
    ratios.clear();
    return store.removeItem(storedKey);
  },
});

/** The picture's proportions, 1 until they are known. */
export const usePictureRatio = (file: string) => {
  const [, setKnown] = useState(ratios.get(file));
  useEffect(() => {
    void reading.then(() => setKnown(ratios.get(file))); // the first pictures may be drawn before
  }, [file]);
  const learn = ({ width, height }: { width: number; height: number }) => {
    const ratio = width / height;
    if (!Number.isFinite(ratio) || ratio <= 0) return;
    if (ratio !== ratios.get(file)) remember(file, ratio);
    setKnown(ratio);
  };
  return { ratio: ratios.get(file) ?? 1, learn };
};
