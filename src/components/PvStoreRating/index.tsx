import { Suspense, useEffect, useState } from 'react';
import { saveAppLaunched, setRatingOpened, shouldOpenRatingModal } from '~/core/rating';
import { lazyPart } from '~/platform/lazyParts';

// Hardly any run needs them.
const RatingDialogs = lazyPart(() => import('./RatingDialogs'));

/** Asks the user now and then, when a screen opens, to rate the application. */
export const PvStoreRating = () => {
  const [isAsking, setIsAsking] = useState(false);
  useEffect(() => {
    const ask = async () => {
      await saveAppLaunched();
      if ((await shouldOpenRatingModal()) && setRatingOpened()) setIsAsking(true);
    };
    void ask();
  }, []);
  if (!isAsking) return null;
  return (
    <Suspense>
      <RatingDialogs />
    </Suspense>
  );
};
