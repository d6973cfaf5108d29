import { lazy, Suspense, useEffect, useState } from 'react';
import { saveAppLaunched, setRatingOpened, shouldOpenRatingModal } from '~/core/rating';

// Hardly any run needs them.
const RatingDialogs = lazy(() => import('./RatingDialogs'));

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
