import { useEffect, useEffectEvent, useState } from 'react';
import type { MarketService } from '../service';
import type { OrderDraft } from './orderRules';
import { checkRecurringTimeslotAvailability } from './orderService';
import { applyCheck, type CheckRequest, getCheckedEnd } from './recurrenceRules';

/** In milliseconds: what is changed in quick succession is checked once. */
const pause = 1000;

/** Has the server check a series after each change, and takes its end and its length over into the order. */
export const useSeriesCheck = (
  service: MarketService,
  draft: OrderDraft,
  change: (part: Partial<OrderDraft>) => void,
) => {
  const [request, setRequest] = useState<CheckRequest>();
  const [refusal, setRefusal] = useState('');
  const [failed, setFailed] = useState<CheckRequest>();
  // A line of the basket doesn't say which of the two was given: by its count it orders no more than before.
  const [isCounted, setCounted] = useState(true);

  const run = useEffectEvent(() =>
    checkRecurringTimeslotAvailability(service._id, draft, draft, getCheckedEnd(request ?? { count: 1 })),
  );
  const apply = useEffectEvent(change);
  useEffect(() => {
    if (!request) return;
    let isLatest = true;
    const timer = setTimeout(async () => {
      try {
        const answer = await run();
        if (!isLatest) return;
        apply(applyCheck(request, answer));
        setRefusal(answer.error ?? '');
      } catch (error) {
        if (!isLatest) return;
        console.warn('The series was not checked', error);
        setFailed(request);
      }
      setRequest(undefined);
    }, pause);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [request]);

  const ask = (next?: CheckRequest) => {
    setRefusal('');
    setFailed(undefined);
    setRequest(next);
    if (next) setCounted('count' in next);
  };
  return {
    /** The series was last given a count, not the day on which it ends. */
    isCounted,
    /** Also while a check still waits to be sent. */
    isChecking: request !== undefined,
    /** Why the series can't be had. */
    refusal,
    hasFailed: failed !== undefined,
    retry: () => ask(failed),
    check: ask,
    cancel: () => ask(undefined),
  };
};
