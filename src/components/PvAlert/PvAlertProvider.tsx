import { createContext, type ReactNode, type RefObject, useContext, useEffect } from 'react';
import { t } from '~/translations';
import { type AlertHandle, provideAlertTexts, registerScreenAlert } from '../alerts';

type AlertRef = RefObject<AlertHandle | null>;

const AlertContext = createContext<AlertRef | undefined>(undefined);

provideAlertTexts(t);

/** Gives everything below it the screen's alert. */
export const PvAlertProvider = ({ alertRef, children }: { alertRef: AlertRef; children?: ReactNode }) => {
  useEffect(() => registerScreenAlert({ show: (record) => alertRef.current?.show(record) }), [alertRef]);
  return <AlertContext value={alertRef}>{children}</AlertContext>;
};

/** The reference to the screen's alert; nothing outside a screen. */
export const usePvAlert = () => useContext(AlertContext);
