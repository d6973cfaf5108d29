import { BehaviorSubject } from 'rxjs';
import { useStream } from '~/server/meteor';
import { color } from '~/theme';

/** Hashtags stand out in this colour wherever they are written. */
export const hashtagColor = color.blueAlpha;

const hashtags = new BehaviorSubject('');

export const setHashtag = (hashtag: string) => hashtags.next(hashtag);

/** The hashtag that was pressed in a text and is still to be searched; empty when there is none. */
export const useHashtagSearch = () => ({
  hashtag: useStream(hashtags, () => hashtags.value),
  setHashtag,
});
