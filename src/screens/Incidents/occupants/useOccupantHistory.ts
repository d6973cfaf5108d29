import { useEffect, useRef } from 'react';
import { useLoadable } from '~/core/hooks';
import type { Incident } from '../incident';
import { incidentService } from '../incidentService';

/** What happened, as the user may know it; read again when something more has. */
export const useOccupantHistory = ({ _id: incidentId, history }: Incident) => {
  const loadable = useLoadable(() => incidentService.getOccupantHistory(incidentId), [incidentId]);
  const length = history?.length;
  const formerLength = useRef(length);
  useEffect(() => {
    if (formerLength.current !== length) void loadable.refresh();
    formerLength.current = length;
  }, [length]);
  return loadable;
};
