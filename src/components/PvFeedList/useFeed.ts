import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isEqual } from '~/core/values';
import { useRawCollection, useStream } from '~/server/meteor';
import type { PagerParameters } from '~/server/pagedPublications';
import { describeAccess } from './accessRules';
import { Feed } from './Feed';

export interface FeedSource extends PagerParameters {
  /** Rights and a module: when they change in one of the user's buildings, the list is read anew. */
  watchPermissions?: readonly string[];
  watchModule?: string;
  /** The rows stay while the list is read anew. */
  preventCleanItems?: boolean;
  /** Something has come or gone. */
  onNewItem?: () => void;
}

const isSame = (a: PagerParameters, b: PagerParameters) =>
  isEqual({ ...a, filterCriteria: 0 }, { ...b, filterCriteria: 0 }) &&
  JSON.stringify(a.filterCriteria) === JSON.stringify(b.filterCriteria);

/** The same record until the list has to ask for something else. */
const useParameters = (source: FeedSource) => {
  const { subscription, pageSize, filterCriteria, condoId, queryParam, queryParamName } = source;
  const [former, setFormer] = useState<PagerParameters>();
  const asked = { subscription, pageSize, filterCriteria, condoId, queryParam, queryParamName };
  // A building that isn't known yet is no other one.
  if (former && condoId === 'unknown') asked.condoId = former.condoId;
  if (former && isSame(former, asked)) return former;
  setFormer(asked);
  return asked;
};

const useAccess = (source: FeedSource) => {
  const condoIds = Object.keys(useRawCollection('condos')).sort();
  const permissions = useRawCollection('permissions');
  const modules = useRawCollection('availableModules');
  return describeAccess(source, { condoIds, permissions, modules });
};

/** Reads the publication as long as the component is there, and again when it has to ask for something else. */
export const useFeed = (source: FeedSource) => {
  const latest = useRef(source);
  latest.current = source;
  const [feed] = useState(() => new Feed(() => latest.current.onNewItem?.()));
  const parameters = useParameters(source);
  const access = useAccess(source);
  const formerAccess = useRef(access);

  // Before the first paint: a list that is opened again has its rows at once.
  useLayoutEffect(() => {
    const isForced = access !== formerAccess.current;
    formerAccess.current = access;
    void feed.load(parameters, { isForced, keepsRows: source.preventCleanItems });
  }, [feed, parameters, access, source.preventCleanItems]);
  useEffect(() => () => feed.close(), [feed]);

  return {
    state: useStream(feed.state, () => feed.state.value),
    refresh: () => feed.refresh(parameters),
    retry: () => feed.load(parameters),
    loadMore: () => feed.loadMore(),
    reveal: () => feed.reveal(),
  };
};
