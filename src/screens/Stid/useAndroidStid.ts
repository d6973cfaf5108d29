/*
 * Runs the Android kit for one building at a time: an effect readies the phone, finds out whether
 * the kit holds another user's cards, listens to it and starts it. The kit's events come in
 * through `hear`, which fills the card list, moves the door's state and ends the download that
 * waits. The refs carry what outlives a render, such as whose cards these are and how to end the
 * running download. Ownership is settled before the listener is set, since the list and the scan
 * depend on it.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StidEvent } from '~/platform/kits/stid';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { t } from '~/translations';
import { type AccessCredential, StidEventStatus } from '../AccessControl';
import { STiDKeys } from './StidBridge';
import { checkDevicePermissions } from './stidPermissions';
import { getDownloadError, hasServerCard } from './stidRules';
import { useCardDownloads } from './useCardDownloads';
import { useDoor } from './useDoor';
import type { Tell } from './useTelling';

const restartTime = 6000;
const rereadTime = 500;
/** After this a download counts as failed, even if the kit never says so. */
const longestDownload = 60_000;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** The phone as a badge of the building, by the kit of Android. */
export const useAndroidStid = (condoId: string, tell: Tell) => {
  const [state, setState] = useState<'starting' | 'ready'>('starting');
  const [cards, setCards] = useState<readonly AccessCredential[]>([]);
  const { connectState, detect, complete, reset } = useDoor((key) => tell.error(t(key)));
  /** What the kit holds is the former user's: for this one, there is nothing. */
  const isForeign = useRef(false);
  // Lets only the first INIT_END since the last `forget` start a refresh and a scan.
  const isInitialised = useRef(false);
  // Resolves the promise of the latest download; a call after it has settled changes nothing.
  const endDownload = useRef<(outcome?: string) => void>(undefined);
  const reread = useRef<ReturnType<typeof setTimeout>>(undefined);

  const look = () => {
    void STiDKeys.refreshList();
    void STiDKeys.startScan();
  };
  // Lists are told apart by length alone, and an empty one is passed over. Going from 2 cards to 3
  // gives a notice if one of the 3 is of type 3; going from 0 to 2 fills the list without a word.
  const takeList = (next: AccessCredential[] = []) => {
    if (isForeign.current || next.length === 0 || next.length === cards.length) return;
    setCards(next);
    if (state === 'ready' && cards.length > 0 && next.length > cards.length && hasServerCard(next))
      tell.notice(t('ACCESS_BADGE_DOWLOAD_SUCCESS'));
  };
  // The listener is set once for each building, yet as an effect event this reads the cards and
  // state of the latest render.
  const hear = useEffectEvent(({ status, data }: StidEvent) => {
    if (status === StidEventStatus.INIT_END && !isInitialised.current) {
      isInitialised.current = true;
      if (!isForeign.current) look();
    }
    if (status === StidEventStatus.UPDATE_V_LIST) takeList(data?.cards);
    if (status === StidEventStatus.DOWNLOAD_VCARD_END) endDownload.current?.(data?.statusMessage);
    if (status === StidEventStatus.AUTH_DETECTED) detect(data?.statusMessage);
    if (status === StidEventStatus.AUTH_COMPLETE) complete(data?.statusCode);
  });

  const forget = useEffectEvent(() => {
    isInitialised.current = false;
    setCards([]);
    setState('starting');
    reset();
  });
  const isFirst = useRef(true);
  useEffect(() => {
    let isOver = false;
    const start = async () => {
      if (isFirst.current) await checkDevicePermissions().catch((error) => console.warn('Nobody was asked', error));
      else await pause(restartTime);
      // Checked after each wait: a start that the cleanup has overtaken would otherwise set a
      // listener that nobody removes.
      if (isOver) return;
      // Set only here, so a start cut short while the user was being asked leaves the asking to
      // the next one.
      isFirst.current = false;
      isForeign.current = await isKitOfAnother('stid');
      if (isOver) return;
      // Listening comes before starting, so that no event the start brings is missed.
      STiDKeys.watch((event) => hear(event));
      void STiDKeys.start();
      void STiDKeys.refreshList();
      setState('ready');
    };
    forget();
    void start();
    return () => {
      isOver = true;
      clearTimeout(reread.current);
      STiDKeys.removeListener();
    };
  }, [condoId]);

  const downloads = useCardDownloads(condoId, tell, {
    async makeRoom({ length }) {
      if (length === 0) return;
      // The other user's cards go before the kit changes hands. If either step fails, `isForeign`
      // stays true and lists are still ignored.
      if (isForeign.current) await STiDKeys.revokeVCards();
      await takeKit('stid');
      isForeign.current = false;
      reread.current = setTimeout(() => STiDKeys.forceListRefresh(), rereadTime);
    },
    async download({ UUID, ServerName }, isLast) {
      // The promise's function runs at once, so the resolver is in place before the kit is asked
      // for the card.
      const ended = new Promise<string | undefined>((resolve) => {
        endDownload.current = resolve;
      });
      void STiDKeys.downloadVcard(UUID, ServerName);
      // After 60 seconds without an end the race gives an error key, which `getDownloadError`
      // passes on as it is.
      const outcome = await Promise.race([ended, pause(longestDownload).then(() => 'STID_DL_SERVER_SIDE_ERROR')]);
      const error = getDownloadError(outcome);
      // Only the last card's outcome is told; when it succeeded, the empty text ends an error
      // still on show.
      if (isLast) tell.error(error ? t(error) : '');
    },
    onEnd: look,
  });

  return { state, cards, connectState, ...downloads };
};
