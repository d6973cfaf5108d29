import { KitBridge } from '~/platform/kits';
import { findPackId, type PackIdCalls, type PackIdEvent } from '~/platform/kits/packId';
import { t } from '~/translations';

/** What the phone's notifications say of a transaction, in the order that the kit expects. */
const PackIdStringsValues = [
  t('NOTIFICATION_TRANSACTION_IN_PROGRESS'),
  t('NOTIFICATION_ACCESS_VALIDATED'),
  t('NOTIFICATION_TRANSACTION_ABORTED'),
];

/** The kit answers by events. */
class PackIdBridge extends KitBridge<PackIdCalls, PackIdEvent> {
  initialization() {
    return this.call((calls) => calls.initialization(PackIdStringsValues));
  }

  registerId(userPublicRef: string) {
    return this.call((calls) => calls.registerId(userPublicRef));
  }

  startBle() {
    return this.call((calls) => calls.startBle());
  }

  stopBle() {
    return this.call((calls) => calls.stopBle());
  }

  refresh() {
    return this.call((calls) => calls.refresh());
  }

  startTransaction(contactlessId: string, zoneId: string) {
    return this.call((calls) => calls.startTransaction(contactlessId, zoneId));
  }
}

export const PackIdModuleBridge = new PackIdBridge(findPackId);
