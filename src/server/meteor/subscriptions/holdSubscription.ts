import { Observable } from 'rxjs';
import type { LazySubscription } from '../types';

/** The ready flag; the subscription is held as long as somebody listens. */
export const holdSubscription = (subscription: LazySubscription) =>
  new Observable<boolean>((observer) => {
    subscription.start();
    const readiness = subscription.watch().subscribe(observer);
    return () => {
      readiness.unsubscribe();
      subscription.release();
    };
  });
