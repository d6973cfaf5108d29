/*
 * Turns the data of a code into a screen pushed on the tab it belongs to. A code that names a
 * reservation and its resource goes straight to that reservation; for others the possible uses
 * decide. A single use opens at once, several are offered in an alert whose buttons lead to the
 * same function.
 */
import { pushScreenFromTab } from '~/navigation/operations';
import { openAlert } from '~/platform/alerts';
import { t } from '~/translations';
import { type CodeData, type CodeUse, listCodeUses } from './qrRules';

/** The screen for what somebody wants to do with a code. */
const openUse = (use: CodeUse, data: CodeData) => {
  const { resourceId, spaceId, buildingId, floorId, schneiderSpaceId, schneiderSpaceLabel } = data;
  if (use === 'booking') {
    const screenProps = { resourceId: resourceId ?? '' };
    return pushScreenFromTab({ tab: 'reservations.index', screen: 'reservations.form', screenProps });
  }
  if (use === 'request') {
    const screenProps = { spaceId, buildingId, floorId };
    return pushScreenFromTab({ tab: 'requestCenter.index', screen: 'requestCenter.form', screenProps });
  }
  // What is left after booking and request is the comfort screen, which takes the space as one
  // object.
  const info = { _id: schneiderSpaceId, label: schneiderSpaceLabel, hasTargetedDevice: true };
  return pushScreenFromTab({ tab: 'schneiderApi.index', screen: 'schneiderApi.nav', screenProps: { info } });
};

const names = {
  request: 'QR_OPTION_RC',
  booking: 'QR_OPTION_RESERVATION',
  comfort: 'QR_OPTION_SCHNEIDER',
} satisfies Record<CodeUse, string>;

/** Opens what a code stands for; of several uses the user chooses one. */
export const openCodeTarget = (data: CodeData) => {
  const { reservationId, resourceId } = data;
  // Both ids are needed; with one of them missing the code is treated by its uses.
  if (reservationId && resourceId) {
    const screenProps = { reservationId, checkedIn: true };
    return pushScreenFromTab({ tab: 'reservations.index', screen: 'reservations.details', screenProps });
  }
  const uses = listCodeUses(data);
  const [only] = uses;
  if (only && uses.length === 1) return openUse(only, data);
  // Two uses leave room for a third button to cancel, three fill the alert. Without any use
  // nothing opens.
  const buttons = uses.map((use) => ({ text: t(names[use]), onPress: () => void openUse(use, data) }));
  // Phones show three buttons at most.
  if (buttons.length === 2) buttons.push({ text: t('CANCEL'), onPress: () => {} });
  if (buttons.length > 0) openAlert({ title: t('QR_OPTIONS'), buttons });
};
