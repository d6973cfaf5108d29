import { Condo } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { describeUser, resetUsageAnalytics, startUsageAnalytics, trackUsage } from '~/platform/analytics';
import { fetchInTime } from '~/platform/http/fetchInTime';
import { Meteor } from '~/server/meteor';
import { hashUserId } from './hashUserId';

const start = (apiKey: string) => startUsageAnalytics(apiKey, hashUserId(Meteor.userId ?? ''));

/** Sends which modules and menu entries people use. */
class DovraTrackerClass {
  /** Set as long as events are sent. */
  #apiKey: string | undefined;

  async init() {
    try {
      const apiKey = await this.fetchApiKey();
      if (!apiKey || !Meteor.userId) return;
      await start(apiKey);
      // The user may have signed out meanwhile.
      if (Meteor.userId) this.#apiKey = apiKey;
    } catch (error) {
      console.warn('The usage analytics did not start', error);
      this.unload();
    }
  }

  unload() {
    this.#apiKey = undefined;
    resetUsageAnalytics();
  }

  /** The build's own key, else the one of the client's web application; without one nothing is sent. */
  async fetchApiKey(): Promise<string | undefined> {
    const { amplitudeApiKey, angular_url } = appConfig();
    if (amplitudeApiKey) return amplitudeApiKey;
    try {
      const answer = await fetchInTime(`${angular_url}/server-config.json`, {
        headers: { 'Content-Type': 'application/json' },
      });
      return answer.status === 200 ? JSON.parse(answer.text).AMPLITUDE_API_KEY : undefined;
    } catch (error) {
      console.warn('The key of the usage analytics is not known', error);
      return undefined;
    }
  }

  /** Does nothing without a user and a selected building. */
  async trackEvent(name: string, properties: Record<string, unknown> = {}) {
    const { _id: userId, role = '' } = Meteor.user;
    const { id, entityId, fullName } = Condo.get();
    if (!this.#apiKey || !userId || !id) return;
    try {
      if (name === 'module_loaded') await start(this.#apiKey);
      await describeUser({ userRole: role, entityId: entityId ?? '', condoID: id });
      await trackUsage(name, { condoID: id, condoName: fullName, ...properties });
    } catch (error) {
      console.warn(`The event ${name} was not sent`, error);
    }
  }
}

export const DovraTracker = new DovraTrackerClass();
