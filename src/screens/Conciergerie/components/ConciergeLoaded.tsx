import type { ReactElement, ReactNode } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { t } from '~/translations';
import type { useConciergeLoad } from '../useConciergeLoad';

interface ConciergeLoadedProps<Data> {
  from: ReturnType<typeof useConciergeLoad<Data>>;
  /** Stands where it gave nothing at all; an empty list is drawn like any other. */
  empty?: ReactElement;
  children: (data: NonNullable<Data>) => ReactNode;
}

/** Draws what the concierge gave, or says why it gave nothing, also when that was to be renewed. */
export const ConciergeLoaded = <Data,>({ from, empty, children }: ConciergeLoadedProps<Data>) =>
  from.hasFailed ? (
    <PvEmptyData title={from.error} buttonText={t('RETRY')} onPress={() => void from.retry()} />
  ) : (
    <Loaded from={from} empty={empty} isEmpty={() => false}>
      {(data) => children(data as NonNullable<Data>)}
    </Loaded>
  );
