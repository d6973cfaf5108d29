import { useSyncExternalStore } from 'react';
import { BehaviorSubject } from 'rxjs';

const hashtags = new BehaviorSubject('');

const subscribe = (notify: () => void) => {
  const subscription = hashtags.subscribe(notify);
  return () => subscription.unsubscribe();
};
const setHashtag = (hashtag: string) => hashtags.next(hashtag);

/** The hashtag that was pressed in a text and is still to be searched; empty when there is none. */
export const useHashtagSearch = () => ({
  hashtag: useSyncExternalStore(subscribe, () => hashtags.value),
  setHashtag,
});
