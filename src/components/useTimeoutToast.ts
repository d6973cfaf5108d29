import { useEffect } from 'react';
import { showToast } from './alerts';

/** Tells something good shortly after a screen has opened. */
export const useTimeoutToast = (text?: string, delay = 100) =>
  useEffect(() => {
    if (!text) return undefined;
    const timer = setTimeout(() => showToast({ type: 'success', text }), delay);
    return () => clearTimeout(timer);
  }, [text, delay]);
