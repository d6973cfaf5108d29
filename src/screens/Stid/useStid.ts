/*
 * Runs the iOS kit: each attempt starts the bridge, and its INIT_END leads to the ownership check,
 * the first reading of the cards and the scan. If the state is still 'starting' after 15 seconds
 * it becomes 'silent', and `restart` makes a new attempt. Another user's cards are neither listed
 * nor scanned with until a download has revoked them and taken the kit over.
 */
import { useEffect, useRef, useState } from 'react';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { t } from '~/translations';
import { type AccessCredential, StidEventStatusNew } from '../AccessControl';
import { StidNativeModule, useStidEvents } from './StidNativeModule';
import { sortCards } from './stidRules';
import { useCardDownloads } from './useCardDownloads';
import { useDoor } from './useDoor';
import type { Tell } from './useTelling';

const longestStart = 15_000;

/** The phone as a badge of the building, by the kit of iOS. */
export const useStid = (condoId: string, tell: Tell) => {
  const [state, setState] = useState<'starting' | 'ready' | 'silent'>('starting');
  const [cards, setCards] = useState<readonly AccessCredential[]>([]);
  const { connectState, detect, complete } = useDoor((key) => tell.error(t(key)));
  /** What the kit holds is the former user's: for this one, there is nothing. */
  const isForeign = useRef(false);
  const initialised = useRef<Promise<void>>(undefined);

  const initialise = async () => {
    isForeign.current = await isKitOfAnother('stid');
    if (!isForeign.current) setCards(sortCards(await StidNativeModule.getvCards()));
    setState('ready');
    StidNativeModule.setStidUsed();
  };
  useStidEvents(async ({ status, data }) => {
    if (status === StidEventStatusNew.INIT_END) {
      // Later INIT_END events share the first promise, so the cards are not read again, though the
      // scan is started again.
      initialised.current ??= initialise();
      // Whether the cards are foreign is known only after this, and the scan depends on it.
      await initialised.current;
      if (!isForeign.current) await StidNativeModule.startScan();
    }
    if (status === StidEventStatusNew.UPDATE_V_LIST && data?.cards && !isForeign.current)
      setCards(sortCards(data.cards));
    if (status === StidEventStatusNew.AUTH_DETECTED) detect(data?.statusMessage);
    if (status === StidEventStatusNew.AUTH_COMPLETE) complete(data?.statusCode);
  });

  const [attempt, setAttempt] = useState(1);
  useEffect(() => {
    void StidNativeModule.initSTiDBridge();
    // Looks at the state when the timer fires: a kit that was ready after 3 seconds stays 'ready'.
    const timer = setTimeout(() => setState((before) => (before === 'starting' ? 'silent' : before)), longestStart);
    return () => clearTimeout(timer);
  }, [attempt]);
  const restart = () => {
    setState('starting');
    // The new number runs the effect again, whose cleanup first stops the former timer.
    setAttempt((before) => before + 1);
  };

  const downloads = useCardDownloads(condoId, tell, {
    // Runs even when the server offers no card, so the cards on the phone are revoked then too.
    async makeRoom() {
      await StidNativeModule.revokeVCards();
      await takeKit('stid');
      // INIT_END started no scan for a foreign kit, so it is made up for here, before the mark is
      // cleared.
      if (isForeign.current) await StidNativeModule.startScan();
      isForeign.current = false;
    },
    async download({ UUID, ServerName }) {
      // A result of null or undefined counts as a download without an error.
      const { errorMessage } = (await StidNativeModule.downloadVcard(UUID, ServerName)) ?? {};
      if (errorMessage) tell.error(t(errorMessage));
    },
  });

  return { state, cards, connectState, restart, ...downloads };
};
