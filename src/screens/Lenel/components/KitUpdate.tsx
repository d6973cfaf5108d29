import { useEffect } from 'react';
import { distinctUntilChanged, map } from 'rxjs';
import { PvSpinner } from '~/components/PvSpinner';
import { lenel } from '../lenelKit';

/** The kit brings itself up to date before it opens doors; an update that has failed begins again. */
export const KitUpdate = () => {
  useEffect(() => {
    lenel.forget('update');
    const outcomes = lenel.getObservable('update').pipe(
      map(({ hasUpdated }) => hasUpdated),
      distinctUntilChanged(),
    );
    const subscription = outcomes.subscribe((hasUpdated) => {
      void lenel.ask(hasUpdated ? 'core_isUpdated' : 'update_start');
    });
    return () => subscription.unsubscribe();
  }, []);
  return <PvSpinner visible />;
};
