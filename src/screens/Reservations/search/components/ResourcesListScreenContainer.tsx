import { useEffect, useMemo } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { type ResourceFilterCriteria, useResa } from '~/screens/Booking';
import { findResources } from '../foundResources';
import { useOpenResource } from '../useOpenResource';
import { useSearchStart } from '../useSearchStart';
import { useTakenSlots } from '../useTakenSlots';
import { ResourcesList } from './ResourcesList';

interface ResourcesListScreenContainerProps extends Pick<ScreenProps, 'push'> {
  filterCriteria: ResourceFilterCriteria;
  onResourceCountChange: (count: number) => void;
  isScreenOnRoot?: boolean;
}

/** The resources that fit a search, one below the other. */
export const ResourcesListScreenContainer = (props: ResourcesListScreenContainerProps) => {
  const { filterCriteria, onResourceCountChange, isScreenOnRoot } = props;
  const { id: condoId } = useCondo();
  const start = useSearchStart(condoId, filterCriteria.startDate);
  const { isLoading, hasFailed, retry } = useTakenSlots(condoId, filterCriteria, start);
  const resources = useResa(condoId, 'resources');
  const found = useMemo(() => findResources(resources, filterCriteria, start), [resources, filterCriteria, start]);

  const count = isLoading ? undefined : found.length;
  useEffect(() => {
    if (count !== undefined) onResourceCountChange(count);
  }, [count, onResourceCountChange]);

  const open = useOpenResource(props.push, filterCriteria);

  // Without knowing what is taken, everything would look free.
  if (hasFailed) return <LoadFailure onRetry={retry} />;
  return <ResourcesList {...{ found, isLoading, filterCriteria, start, isScreenOnRoot }} onOpen={open} />;
};
