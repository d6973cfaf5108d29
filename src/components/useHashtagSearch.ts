import { useSyncExternalStore } from 'react';
import { BehaviorSubject } from 'rxjs';
import { color } from '~/theme';

/** Hashtags stand out in this colour wherever they are written. */
export const hashtagColor = color.blueAlpha;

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
