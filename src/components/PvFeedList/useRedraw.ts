import { useEffect, useState } from 'react';
import { animationFrameScheduler, auditTime, merge } from 'rxjs';
import { Meteor } from '~/server/meteor';

/** A number that changes with the documents of these collections, once a frame at most. */
export const useRedraw = (collections: readonly string[] = []) => {
  const [count, setCount] = useState(0);
  const names = collections.join();
  useEffect(() => {
    if (!names) return;
    const changes = merge(...names.split(',').map((name) => Meteor.watchCollection(name)));
    const redraws = changes.pipe(auditTime(0, animationFrameScheduler)).subscribe(() => setCount((last) => last + 1));
    return () => redraws.unsubscribe();
  }, [names]);
  return count;
};
