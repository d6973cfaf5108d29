import { KitBridge } from '~/platform/kits';
import { findHid, type HidCalls } from '~/platform/kits/hid';

/** The kit, by its own names. */
class HidBridge extends KitBridge<HidCalls> {
  initilization() {
    return this.call((calls) => calls.initilization());
  }

  startSdk() {
    return this.call((calls) => calls.startSdk());
  }

  setupEndpoint(invitationCode: string) {
    return this.call((calls) => calls.setupEndpoint(invitationCode));
  }

  isEndpointSetup() {
    return this.call((calls) => calls.isEndpointSetup());
  }

  /** How the maker knows the phone; nothing until it does. */
  async cacheSeosId() {
    const id = String((await this.call((calls) => calls.cacheSeosId())) ?? '');
    return id === '0' ? '' : id;
  }

  async getKeysFromSeos() {
    return (await this.call((calls) => calls.getKeysFromSeos())) ?? [];
  }

  async refreshKeyView() {
    return (await this.call((calls) => calls.refreshKeyView())) ?? [];
  }

  /** Has the phone be a badge again after the system has woken it. */
  async initBackgroundFetch() {
    await this.initilization();
    await this.startSdk();
  }
}

export const HidModuleBridge = new HidBridge(findHid);
