import { useEffect, useState } from 'react';
import { showToast } from '~/components/alerts';
import { changeToCondo, useUser } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { DovraPortal } from '~/core/regions';
import { dismissAllModals, navigateToTab, popScreen, pushScreenFromTab } from '~/navigation/operations';
import { PvNavRedirections } from '~/navigation/redirections/PvNavRedirections';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { getDataFromQrCode } from '~/server/resourcesService';
import { t } from '~/translations';
import type { EntryMode } from './components/EntryModes';
import { QrScanner } from './components/QrScanner';
import { promptForAction } from './promptForAction';
import { type CodeData, findCodeTarget, getCodeScreen, getResoureceCodeIdFromUrl, longestCode } from './qrRules';

interface QrScannerProps extends Pick<ScreenProps, 'componentId'> {
  /** Somebody checks in, and comes back with the answer. */
  isRedirectedFromReservation?: boolean;
  /** The resource whose code is wanted: it checks the user in. */
  resourceId?: string;
  onDone?: (isFound: boolean) => void;
  /** When a link led nowhere, and why, if its code isn't simply unknown. The same link may come again. */
  failedAt?: number;
  failure?: string;
}

/** A link may belong to another region, whose servers then open it themselves. */
const moveToRegionOf = async (link: string) => {
  PvNavRedirections.setPendingUrl(link);
  const hasMoved = await DovraPortal.switchServerFromUrl(link).catch(() => false);
  if (!hasMoved) PvNavRedirections.setPendingUrl();
  return hasMoved;
};

/** Reads a code with the camera or lets the user type it, and opens what it stands for. */
const QrScannerContainer = ({ componentId, isRedirectedFromReservation = false, ...props }: QrScannerProps) => {
  const { resourceId, onDone, failedAt, failure } = props;
  const { role } = useUser();
  const [entryMode, setEntryMode] = useState<EntryMode>('SCAN');
  const [error, setError] = useState<string>();
  const { isBusy, attempt } = useAttempt();
  const clearError = () => setError(undefined);

  useEffect(() => {
    if (failedAt) setError(failure ?? t('ERROR_WRONG_RESOURCE_CODE_ID'));
  }, [failedAt, failure]);

  const isOpen = useIsOpen();

  const close = () =>
    isRedirectedFromReservation
      ? popScreen(componentId)
      : navigateToTab({ screen: role === 'manager' ? 'overview.index' : 'feed.index' });

  /** The scanner is closed before anything opens, or the way back would lead to the camera. */
  const leave = async () => {
    await close();
    // The booking may lie in a modal, over the tabs.
    if (isRedirectedFromReservation) await dismissAllModals();
  };

  const choose = async (data: CodeData) => {
    if (!isRedirectedFromReservation) await leave();
    const use = await promptForAction(data);
    if (use) {
      if (isRedirectedFromReservation) await leave();
      await pushScreenFromTab(getCodeScreen(use, data));
    } else if (isRedirectedFromReservation && !data.resourceId) setError(t('ERROR_CAN_NOT_SEE_RC'));
  };

  const find = async (text: string) => {
    const code = getResoureceCodeIdFromUrl(text);
    if (!code) return setError(t('ERROR_WRONG_RESOURCE_CODE_ID'));
    clearError();
    if (text.length > longestCode && (await moveToRegionOf(text))) return true;
    const data = await getDataFromQrCode(code, { forCheckin: resourceId });
    if (!isOpen.current) return;
    if (data?.condoId) changeToCondo(data.condoId);
    if (!data) {
      onDone?.(false);
      await close();
      if (!isRedirectedFromReservation) showToast({ type: 'error', text: t('ERROR_WRONG_RESOURCE_CODE_ID') });
      return;
    }
    const target = findCodeTarget(data);
    if (!target) return choose(data);
    if (target === 'checkIn' && isRedirectedFromReservation) {
      onDone?.(true);
      return close();
    }
    await leave();
    await pushScreenFromTab(getCodeScreen(target, data));
  };
  const handleSubmit = (text: string) =>
    attempt(
      () => find(text),
      (reason) => setError(getErrorText(reason)),
    );
  const changeMode = (mode: EntryMode) => {
    setEntryMode(mode);
    clearError();
  };

  return (
    <QrScanner {...{ entryMode, error, clearError, isBusy, handleSubmit }} setEntryMode={changeMode} onClose={close} />
  );
};
export default QrScannerContainer;
