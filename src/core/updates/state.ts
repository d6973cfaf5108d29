import { BehaviorSubject } from 'rxjs';

interface UpdateFlags {
  /** There is an update: an optional one once it is downloaded, a mandatory one at once. */
  update: boolean;
  mandatory: boolean;
}

export const updateFlags = new BehaviorSubject<UpdateFlags>({ update: false, mandatory: false });

/** How far the update's download is; null while there is nothing to tell. */
export const updateStatus = new BehaviorSubject<string | null>(null);
