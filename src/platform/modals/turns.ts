/** What stands over the screens, or is about to: a modal of ours, or something that the phone itself opens. */
export interface Place {
  /** The modals in which it stands: it can only be opened from within these. */
  readonly below: readonly Place[];
  isWanted: boolean;
  /** Unseen: it should have come, but hasn't told so. Its screen may be covered; it comes when that returns. */
  phase: 'away' | 'coming' | 'there' | 'unseen' | 'leaving';
  timer?: ReturnType<typeof setTimeout>;
  /** Told when it may come, and when it shall leave. */
  onTurn?: (isShown: boolean) => void;
  onGone?: () => void;
}

/** In milliseconds: by then, whatever comes or leaves has told so, unless something else went wrong. */
const patience = 1000;

const places = new Set<Place>();
const waiting = new Set<() => void>();

const isWanted = ({ isWanted, below }: Place) => isWanted && below.every((place) => place.isWanted);
const stands = ({ phase }: Place) => phase !== 'away' && phase !== 'unseen';
const moves = ({ phase }: Place) => phase === 'coming' || phase === 'leaving';

/** Lets whoever can come or leave do so: one at a time, and what stands in another before that other. */
const arrange = () => {
  for (const place of places) {
    const others = [...places].filter((other) => other !== place && stands(other));
    if (isWanted(place) && place.phase === 'away') {
      if (others.every((other) => other.phase === 'there' && place.below.includes(other))) move(place, 'coming');
    } else if (!isWanted(place) && place.phase === 'unseen') {
      move(place, 'away');
    } else if (!isWanted(place) && place.phase === 'there') {
      if (!others.some((other) => moves(other) || other.below.includes(place))) move(place, 'leaving');
    }
  }
  if ([...places].some(moves)) return;
  for (const go of waiting) {
    waiting.delete(go);
    go();
  }
};

const nextPhase = { coming: 'unseen', leaving: 'away' } as const;

export const move = (place: Place, phase: Place['phase']) => {
  clearTimeout(place.timer);
  const before = place.phase;
  place.phase = phase;
  if (phase === 'coming' || phase === 'leaving') {
    place.timer = setTimeout(() => move(place, nextPhase[phase]), patience);
    place.onTurn?.(phase === 'coming');
  } else if (phase === 'away') {
    if (before === 'unseen') place.onTurn?.(false);
    place.onGone?.();
  }
  arrange();
};

export const enter = (place: Place) => {
  places.add(place);
  arrange();
};

export const want = (place: Place, isWanted: boolean) => {
  if (place.isWanted === isWanted) return;
  place.isWanted = isWanted;
  // It was closed before its turn came: it is gone at once.
  if (!isWanted && place.phase === 'away') place.onGone?.();
  arrange();
};

/** It was taken away, open or not, and can't tell any more when it has left: that takes it so many milliseconds. */
export const remove = (place: Place, leavingTime: number) => {
  clearTimeout(place.timer);
  place.isWanted = false;
  place.onTurn = undefined;
  place.onGone = () => places.delete(place);
  if (!stands(place)) move(place, 'away');
  else {
    place.phase = 'leaving';
    place.timer = setTimeout(() => move(place, 'away'), leavingTime);
  }
};

/** Ends when nothing comes or leaves. */
export const awaitRest = () =>
  new Promise<void>((resolve) => {
    waiting.add(resolve);
    arrange();
  });
