import { listenToKit } from '~/platform/kits';
import { findPackId, type PackIdCalls, type PackIdEvent } from '~/platform/kits/packId';
import { t } from '~/translations';

/** What the phone's notifications say of a transaction, in the order that the kit expects. */
const PackIdStringsValues = [
  t('NOTIFICATION_TRANSACTION_IN_PROGRESS'),
  t('NOTIFICATION_ACCESS_VALIDATED'),
  t('NOTIFICATION_TRANSACTION_ABORTED'),
];

/** The kit answers by events. Where the phone has none, nothing happens. */
class PackIdBridge {
  #stopListening = () => {};

  /** Hears all that the kit tells from now on, also what the next call brings about. */
  watch(listener: (event: PackIdEvent) => void) {
    this.removeListener();
    this.#stopListening = listenToKit(findPackId, listener);
  }

  removeListener() {
    this.#stopListening();
  }

  initialization() {
    return this.#call((calls) => calls.initialization(PackIdStringsValues));
  }

  registerId(userPublicRef: string) {
    return this.#call((calls) => calls.registerId(userPublicRef));
  }

  startBle() {
    return this.#call((calls) => calls.startBle());
  }

  stopBle() {
    return this.#call((calls) => calls.stopBle());
  }

  refresh() {
    return this.#call((calls) => calls.refresh());
  }

  startTransaction(contactlessId: string, zoneId: string) {
    return this.#call((calls) => calls.startTransaction(contactlessId, zoneId));
  }

  async #call(run: (calls: PackIdCalls) => unknown) {
    const kit = await findPackId();
    if (kit) await run(kit.calls);
  }
}

export const PackIdModuleBridge = new PackIdBridge();
