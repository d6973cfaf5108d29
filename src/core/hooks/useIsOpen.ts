import { useEffect, useRef } from 'react';

/** Whether the component is still there: for what comes back to a screen that the user may have left. */
export const useIsOpen = () => {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
};
