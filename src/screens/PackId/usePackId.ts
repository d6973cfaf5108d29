import { useEffect, useEffectEvent, useState } from 'react';
import { usePvToast } from '~/components/PvToast';
import { useLoadable } from '~/core/hooks';
import { type PackIdEvent, PackIdEventStatus } from '~/platform/kits/packId';
import { nfc } from '~/platform/nfc';
import { requestDevicePermission } from '~/platform/permissions';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { requestReaderPermissions } from '../AccessControl';
import { PackIdModuleBridge } from './PackIdBridge';
import { applyEvent, type ZoneSignals } from './packIdRules';
import { getPackIdUser } from './packIdService';

const toasts: Readonly<Record<number, { type: 'success' | 'error'; key: string } | undefined>> = {
  [PackIdEventStatus.CONTACTLESS_TRANSACTION_STARTED]: { type: 'success', key: 'NOTIFICATION_TRANSACTION_IN_PROGRESS' },
  [PackIdEventStatus.CONTACTLESS_TRANSACTION_DONE]: { type: 'success', key: 'NOTIFICATION_ACCESS_VALIDATED' },
  [PackIdEventStatus.CONTACTLESS_TRANSACTION_FAILED]: { type: 'error', key: 'NOTIFICATION_TRANSACTION_ABORTED' },
};

const startKit = async () => {
  await PackIdModuleBridge.initialization();
  if (IS_IOS) await PackIdModuleBridge.startBle();
};

/** Whatever the user allows, the badges show: without it, no reader comes near. */
const preparePhone = async () => {
  if (IS_IOS) return;
  nfc()
    .start()
    .catch((error) => console.warn('NFC did not start', error));
  await requestReaderPermissions();
  await requestDevicePermission('bluetoothAdvertising');
};

/** From now on the phone is this user's badge. */
const register = async (userPublicRef: string) => {
  if (await isKitOfAnother('packId')) await startKit();
  await PackIdModuleBridge.registerId(userPublicRef);
  await takeKit('packId');
};

const warn = (error: unknown) => console.warn('The phone is no badge yet', error);

/** The user's badges in a building, and the readers near the phone. */
export const usePackId = (condoId: string) => {
  const toast = usePvToast();
  const [signals, setSignals] = useState<ZoneSignals>({});
  const load = useLoadable(() => getPackIdUser(condoId), [condoId]);

  const hear = useEffectEvent((event: PackIdEvent) => {
    setSignals((before) => applyEvent(before, event, IS_IOS));
    const told = toasts[event.status];
    if (told) toast?.current?.show({ type: told.type, text: t(told.key) });
  });
  useEffect(() => {
    const start = async () => {
      if (!(await isKitOfAnother('packId'))) await startKit();
    };
    PackIdModuleBridge.watch((event) => hear(event));
    start().catch(warn);
    preparePhone().catch(warn);
    return () => PackIdModuleBridge.removeListener();
  }, []);

  const userPublicRef = load.isOutdated ? undefined : load.data?.userPublicRef;
  useEffect(() => {
    if (userPublicRef) register(userPublicRef).catch(warn);
  }, [userPublicRef]);

  const hasRefreshFailed = load.hasFailed && !load.isOutdated;
  const tellFailure = useEffectEvent(() => toast?.current?.show({ type: 'error', text: t('ERROR_OCCURED') }));
  useEffect(() => {
    if (hasRefreshFailed) tellFailure();
  }, [hasRefreshFailed]);

  /** Both the badges and what is near them. */
  const refresh = async () => {
    await load.refresh();
    setSignals({});
    await PackIdModuleBridge.refresh();
  };
  return { load, signals, refresh };
};
