import { createContext, type ReactNode, type RefObject, useContext, useEffect } from 'react';
import { registerScreenToast, type ToastHandle } from '../alerts';

type ToastRef = RefObject<ToastHandle | null>;

const ToastContext = createContext<ToastRef | undefined>(undefined);

/** Gives everything below it the screen's toast. */
export const PvToastProvider = ({ toastRef, children }: { toastRef: ToastRef; children?: ReactNode }) => {
  useEffect(() => registerScreenToast({ show: (message) => toastRef.current?.show(message) }), [toastRef]);
  return <ToastContext value={toastRef}>{children}</ToastContext>;
};

/** The reference to the screen's toast; nothing outside a screen. */
export const usePvToast = () => useContext(ToastContext);
