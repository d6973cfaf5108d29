import { useState } from 'react';
import { showToast } from '~/components/alerts';
import { changeToCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { DovraPortal } from '~/core/regions';
import { navigateToTab, popScreen } from '~/navigation/operations';
import { PvNavRedirections } from '~/navigation/redirections/PvNavRedirections';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { getDataFromQrCode } from '~/server/resourcesService';
import { t } from '~/translations';
import { openCodeTarget } from './codeTargets';
import { QrScanner } from './components/QrScanner';
import { getResoureceCodeIdFromUrl, longestCode } from './qrRules';

interface QrScannerProps extends Pick<ScreenProps, 'componentId'> {
  /** Somebody checks in, and comes back with the answer. */
  isRedirectedFromReservation?: boolean;
  /** The resource whose code is wanted: it checks the user in. */
  resourceId?: string;
  onDone?: (isFound: boolean) => void;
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
  const { resourceId, onDone } = props;
  const { role } = useUser();
  const [error, setError] = useState<string>();
  const { isBusy, attempt } = useAttempt();

  const close = () =>
    isRedirectedFromReservation
      ? popScreen(componentId)
      : navigateToTab({ screen: role === 'manager' ? 'overview.index' : 'feed.index' });

  const find = async (text: string) => {
    const code = getResoureceCodeIdFromUrl(text);
    if (!code) return setError(t('ERROR_WRONG_RESOURCE_CODE_ID'));
    setError(undefined);
    if (text.length > longestCode && (await moveToRegionOf(text))) return;
    const data = await getDataFromQrCode(code, { forCheckin: resourceId });
    if (data?.condoId) changeToCondo(data.condoId);
    const isCheckedIn = Boolean(data?.reservationId && data.resourceId);
    if (!data || (isRedirectedFromReservation && isCheckedIn)) {
      onDone?.(isCheckedIn);
      await close();
      if (!isRedirectedFromReservation) showToast({ type: 'error', text: t('ERROR_WRONG_RESOURCE_CODE_ID') });
      return;
    }
    if (!data.resourceId) return setError(t('ERROR_CAN_NOT_SEE_RC'));
    await close();
    await openCodeTarget(data);
  };
  const submit = (text: string) =>
    attempt(async () => {
      try {
        await find(text);
      } catch (failure) {
        setError(getErrorText(failure));
      }
    });

  return (
    <QrScanner error={error} isBusy={isBusy} onSubmit={submit} onClose={close} onChange={() => setError(undefined)} />
  );
};
export default QrScannerContainer;
