import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { IS_IOS } from '~/theme';

/**
 * Speaks a text on iPhones, which know no live regions: whenever it changes, and if it is news also when it comes. News
 * waits for what is being said, anything else takes its place.
 */
export const useAnnouncement = (text: string | undefined, isNews = true) => {
  const said = useRef(isNews ? undefined : text);
  useEffect(() => {
    if (IS_IOS && text && text !== said.current) {
      AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: isNews });
    }
    said.current = text;
  }, [text, isNews]);
};
