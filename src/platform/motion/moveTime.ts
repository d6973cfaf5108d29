import { AccessibilityInfo } from 'react-native';

let isStill = false;
const follow = (isReduced: boolean) => {
  isStill = isReduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** How long something slides, in milliseconds: who has asked the device for less motion sees it in place at once. */
export const getMoveTime = (time: number) => (isStill ? 1 : time);

/** For what the system slides in a time of its own, as when it scrolls to a place. */
export const canSlide = () => !isStill;
