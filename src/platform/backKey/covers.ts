import { useEffect, useEffectEvent } from 'react';

/** How the user leaves what lies over the screens, the topmost last. It may also stay, until it is answered. */
const covers: (() => void)[] = [];

let tellChange = () => {};
export const watchCovers = (onChange: () => void) => {
  tellChange = onChange;
};

/** The back key is for this until it is gone, which is told by calling what this answers. */
export const takeBackKey = (leave: () => void) => {
  covers.push(leave);
  tellChange();
  return () => {
    if (!covers.includes(leave)) return;
    covers.splice(covers.indexOf(leave), 1);
    tellChange();
  };
};

/** For what lies over the screens: while it is open, the back key is for it. */
export const useBackKey = (isOpen: boolean, onBack?: () => void) => {
  const leave = useEffectEvent(() => onBack?.());
  useEffect(() => (isOpen ? takeBackKey(() => leave()) : undefined), [isOpen]);
};

export const countCovers = () => covers.length;

export const leaveTopCover = () => covers.at(-1)?.();

/** Before something opens that the user hasn't asked for in one of them. */
export const leaveCovers = () => {
  for (const leave of covers.toReversed()) leave();
};
