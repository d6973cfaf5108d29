import { useEffect, useState } from 'react';
import { dismissAllModals, pushActionScreen } from '~/navigation/operations';
import { t } from '~/translations';
import { PvConfirmation } from './components/PvConfirmation';

/**
 * Lets people check in with the code on a resource, and gives what tells them how that went. With `isCheckedIn` they come
 * from the scanner, and are told at once.
 */
export const useCheckIn = (resourceId: string | undefined, isCheckedIn = false, forModal?: string) => {
  const [isCheckinValidated, setCheckinValidated] = useState(false);
  const [isVisible, setVisible] = useState(false);
  const tell = (isFound: boolean) => {
    setCheckinValidated(isFound);
    setVisible(true);
  };
  useEffect(() => {
    if (isCheckedIn) tell(true);
  }, [isCheckedIn]);

  const finishCheckIn = async () => {
    const scanner = pushActionScreen<boolean>({
      screen: 'reservations.qrCodeScanner',
      passProps: { isRedirectedFromReservation: true, resourceId },
      forModal,
    });
    tell(await scanner.result);
  };
  const hideModal = () => {
    void dismissAllModals();
    setVisible(false);
  };
  const title = t(isCheckinValidated ? 'RESERVATION__CHECKIN_VALIDATED' : 'ERROR_DIFFERENT_RESOURCE_CODE_ID');
  const confirmation = (
    <PvConfirmation title={title} isVisible={isVisible} isValidated={isCheckinValidated} onDismiss={hideModal} />
  );
  return { finishCheckIn, confirmation };
};
