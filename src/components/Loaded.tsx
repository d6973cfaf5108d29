import type { ReactElement, ReactNode } from 'react';
import { LoadFailure } from './LoadFailure';
import { PvSpinner } from './PvSpinner';

/** What `useLoadable` and `usePublication` give. */
export interface Load {
  /** A publication has none: it only says that its documents are there. Whoever shows one adds it here. */
  data?: unknown;
  isOutdated?: boolean;
  isLoading: boolean;
  hasFailed: boolean;
  retry(): unknown;
}

/** What a generated query hook gives. */
interface Query {
  data?: unknown;
  error?: unknown;
  refetch(): Promise<unknown>;
}

type Source = Load | Query;
type DataOf<From> = From extends { data?: infer Data } ? NonNullable<Data> : undefined;
type Given<From> = From extends readonly unknown[]
  ? { -readonly [Place in keyof From]: DataOf<From[Place]> }
  : DataOf<From>;

interface LoadedProps<From> {
  /** One source, or several that are needed together. */
  from: From;
  /** Stands where there is nothing to show. */
  empty?: ReactElement;
  /** A missing answer and an empty list are empty anyway. */
  isEmpty?: (data: Given<From>) => boolean;
  /** Takes the place of the spinner. */
  loading?: ReactElement;
  /** Has other parts of the page around it, and fails without filling the page. */
  isSection?: boolean;
  /** May be a function of the data: a list of them when there are several sources. */
  children: ReactNode | ((data: Given<From>) => ReactNode);
}

const toLoad = (source: Source): Load => {
  if ('isLoading' in source) return source;
  const { data, error, refetch } = source;
  return {
    data,
    isLoading: !error,
    hasFailed: Boolean(error),
    retry: () => refetch().catch(() => undefined), // the query says so itself
  };
};

/** Data that are there stay, even when they are being renewed or couldn't be. */
const isThere = ({ data, isOutdated, isLoading, hasFailed }: Load) =>
  data === undefined ? !isLoading && !hasFailed : !isOutdated;

const isEmptyList = (data: unknown) => Array.isArray(data) && data.length === 0;

/** Draws what has been loaded, or says that it is on its way, that it has failed, or that there is nothing. */
export const Loaded = <const From extends Source | readonly Source[]>(props: LoadedProps<From>) => {
  const { from, empty, isEmpty = isEmptyList, loading = <PvSpinner visible />, isSection, children } = props;
  const loads = ([from].flat() as Source[]).map(toLoad);
  const missing = loads.filter((load) => !isThere(load));
  const failed = missing.filter(({ hasFailed }) => hasFailed);
  if (failed.length > 0) {
    return <LoadFailure isFooter={isSection} onRetry={() => failed.forEach(({ retry }) => void retry())} />;
  }
  if (missing.length > 0) return loading;
  if (loads.some((load) => 'data' in load && (load.data ?? null) === null)) return empty;

  const list = loads.map(({ data }) => data);
  const data = (Array.isArray(from) ? list : list[0]) as Given<From>;
  if (empty && isEmpty(data)) return empty;
  return typeof children === 'function' ? children(data) : children;
};
