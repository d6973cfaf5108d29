import { useEffect, useState } from 'react';

/** For `setPage`: names a page only for the moment in which it is asked for, so that it can be asked for again. */
export const useAskedPage = () => {
  const [askedPage, askForPage] = useState<number | null>(null);
  useEffect(() => {
    if (askedPage !== null) askForPage(null);
  }, [askedPage]);
  return [askedPage, askForPage] as const;
};
