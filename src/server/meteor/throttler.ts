import { BehaviorSubject } from 'rxjs';

const delays = new BehaviorSubject(0);

/** Slows the traffic of every connection, for trying the application on a bad line. */
export const throttler = {
  get delay() {
    return delays.value;
  },
  /** In milliseconds; 0 for full speed. */
  set delay(milliseconds: number) {
    delays.next(milliseconds);
  },
  watchDelay: delays.asObservable(),
};
