/** What lies over the screens, or is about to: a modal of ours, or something that the phone itself opens. */
export interface Place {
  /** The modals in which it stands, and from which alone it can be opened. What the phone opens lies over all of them. */
  readonly below?: readonly Place[];
  /** Screens that slide over the others, or away: they wait for each other by themselves. */
  readonly areScreens?: boolean;
  isWanted: boolean;
  /** Unseen: it should have come by now, but hasn't told so, and lets the others go first. */
  phase: 'away' | 'coming' | 'there' | 'unseen' | 'leaving';
  timer?: ReturnType<typeof setTimeout>;
  /** Told when it may come, and when it shall leave. */
  onTurn?: (isShown: boolean) => void;
}

/** In milliseconds: by then, whatever comes or leaves has told so, unless something went wrong. */
const patience = 1000;

/** Those that are wanted or still there. */
const places = new Set<Place>();

const isWanted = ({ isWanted, below = [] }: Place) => isWanted && below.every((place) => place.isWanted);
const stands = ({ phase }: Place) => phase !== 'away' && phase !== 'unseen';
const moves = ({ phase }: Place) => phase === 'coming' || phase === 'leaving';
const liesOver = (place: Place, other: Place) => !place.below || place.below.includes(other);

/** Lets whoever can come or leave do so: one at a time, and what lies over another before that other. */
const arrange = () => {
  for (const place of places) {
    if (place.phase === 'away' && !place.isWanted) {
      places.delete(place);
      continue;
    }
    const others = [...places].filter((other) => other !== place && stands(other));
    if (others.some((other) => moves(other) && !(other.areScreens && place.areScreens))) continue;
    if (place.phase === 'away') {
      if (isWanted(place) && others.every((other) => liesOver(place, other))) move(place, 'coming');
    } else if (!isWanted(place) && !moves(place) && !others.some((other) => liesOver(other, place))) {
      move(place, 'leaving');
    }
  }
};

const nextPhase = { coming: 'unseen', leaving: 'away' } as const;

export const move = (place: Place, phase: Place['phase']) => {
  clearTimeout(place.timer);
  place.phase = phase;
  if (phase === 'coming' || phase === 'leaving') {
    place.timer = setTimeout(() => move(place, nextPhase[phase]), patience);
    place.onTurn?.(phase === 'coming');
  }
  arrange();
};

export const want = (place: Place, isWanted: boolean) => {
  places.add(place);
  place.isWanted = isWanted;
  arrange();
};

/** It was taken away, and can't tell when it has left: that takes it so many milliseconds. */
export const remove = (place: Place, leavingTime: number) => {
  clearTimeout(place.timer);
  place.isWanted = false;
  place.onTurn = undefined;
  if (!stands(place)) return move(place, 'away');
  place.phase = 'leaving';
  place.timer = setTimeout(() => move(place, 'away'), leavingTime);
};

/** A touch reaches our screens: what the phone had opened over them has gone, though it may not have told so. */
export const forgetOpened = () => {
  for (const place of places) if (!place.below && place.phase === 'there') remove(place, 0);
};
