import { useEffect, useRef, useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { increaseProgress, store } from '~/core/state';
import { getErrorText } from '~/server/errorText';
import { t } from '~/translations';
import { getDownloadableCards, type StidVCardDownload } from './stidService';
import type { Tell } from './useTelling';

type Download = (card: StidVCardDownload, isLast: boolean) => Promise<unknown>;

const report = (progress: number, inProgress: boolean) =>
  store?.dispatch(increaseProgress(progress, inProgress, 'card'));

/**
 * One card after the other, while the banner shows how far it is. Nobody can leave a screen on which a download runs: so
 * it ends with the signal, whatever the kit still does.
 */
const downloadInOrder = async (cards: readonly StidVCardDownload[], download: Download, signal: AbortSignal) => {
  const aborted = new Promise((resolve) => signal.addEventListener('abort', resolve));
  try {
    for (const [index, card] of cards.entries()) {
      if (signal.aborted) return;
      report(index / cards.length, true);
      await Promise.race([download(card, index === cards.length - 1), aborted]);
    }
  } finally {
    report(1, false);
  }
};

interface Kit {
  /** Once the server has said which cards there are, and before the first comes. */
  makeRoom: (cards: readonly StidVCardDownload[]) => Promise<unknown>;
  download: Download;
  onEnd?: () => void;
}

/** Brings the cards that the building gives the user onto the phone, as its kit does that. */
export const useCardDownloads = (condoId: string, tell: Tell, { makeRoom, download, onEnd }: Kit) => {
  const { isBusy, attempt } = useAttempt();
  const [isDownloading, setIsDownloading] = useState(false);
  const visit = useRef(new AbortController().signal);
  useEffect(() => {
    const controller = new AbortController();
    visit.current = controller.signal;
    return () => controller.abort();
  }, [condoId]);

  const run = async (signal: AbortSignal) => {
    const cards = await getDownloadableCards(condoId);
    if (signal.aborted) return;
    await makeRoom(cards);
    if (cards.length === 0) return tell.notice(t('ACCESS_BADGE_DOWLOAD_UNAVAILABLE'));
    setIsDownloading(true);
    await downloadInOrder(cards, download, signal).finally(() => setIsDownloading(false));
    if (!signal.aborted) onEnd?.();
  };
  const refresh = () =>
    attempt(async () => {
      const signal = visit.current;
      await run(signal).catch((error) => signal.aborted || tell.error(getErrorText(error)));
    });
  return { isBusy, isDownloading, refresh };
};
