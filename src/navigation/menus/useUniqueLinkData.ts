import { useEffect, useState } from 'react';
import { switchMap } from 'rxjs';
import type { CondoId } from '~/core/buildings';
import { MenuService } from './MenuService';

/** The record of a building's partner link, kept current; an empty one until it is there. */
export const useUniqueLinkData = (condoId: CondoId, id: string | undefined) => {
  const [record, setRecord] = useState(() => MenuService.getRecord(id));
  useEffect(() => {
    const records = MenuService.watch()
      .pipe(switchMap(() => MenuService.getUniqueLinkData(condoId, id)))
      .subscribe(setRecord);
    return () => records.unsubscribe();
  }, [condoId, id]);
  return record;
};
