/*
 * Stands between the features and the analytics queue and decides whose company a record names.
 * load must have finished before addRecord passes anything on; updates and removals need no load.
 * For a manager the company of the user concerned is looked up first, and the manager's own serves
 * if that brings nothing.
 */
import type { MeteorClient } from '~/server/meteor/types';
import { analytics } from './AnalyticsService';
import { fetchCompanies, getCompanyTags } from './companies';
import type { StatsData, StatsDataToUpdate } from './kpiRecords';

type Meteor = Pick<MeteorClient, 'call' | 'user' | 'userId'>;

/** The user whose company a record concerns. */
interface StatsTarget {
  userId?: string;
  condoIds?: string[];
}

/** Records business events for the product's statistics. Callers don't wait for it, and it never fails. */
class StatsServiceClass {
  #meteor: Meteor | undefined;
  #condoId: string | null | undefined;
  #loads = 0;
  #isReady = false;

  /** For the signed-in user in a building. */
  async load(condoId: string | null | undefined, meteor: Meteor) {
    this.#meteor = meteor;
    this.#condoId = condoId;
    // Each load takes a number, and only the latest may finish. If load takes 1 and unload raises
    // the count to 2 while the companies are fetched, the late answer is dropped and nobody is
    // signed in again by it.
    const load = ++this.#loads;
    const { userId, user } = meteor;
    if (!userId) return;
    try {
      const companies = await fetchCompanies(meteor, userId, user.condos ?? []);
      if (load !== this.#loads) return;
      const company = condoId ? companies[condoId] : undefined;
      analytics.init({ userId, role: user.role ?? '', condoId, ...getCompanyTags(company) });
      this.#isReady = true;
    } catch (error) {
      console.warn('The statistics did not start', error);
    }
  }

  unload() {
    this.#loads++;
    this.#isReady = false;
    analytics.unload();
  }

  async addRecord(kpi: string, data: StatsData = {}, target: StatsTarget = {}) {
    if (!this.#meteor || !this.#isReady) return;
    if (this.#meteor.user.role === 'manager') {
      // In order of preference: the target's user, if the target has buildings, then the occupant
      // named in the data. The first lookup that succeeds ends the method; a failed one moves on
      // to the next.
      const concerned = [target.condoIds?.length ? target.userId : undefined, data.user?.userId];
      for (const userId of concerned) if (userId && (await this.#addForUser(this.#meteor, userId, kpi, data))) return;
    }
    analytics.addRecord(kpi, data);
  }

  updateRecord(kpi: string, data: StatsDataToUpdate) {
    analytics.updateRecord(kpi, data);
  }

  removeRecord(kpi: string, targetId: string) {
    analytics.removeRecord(kpi, targetId);
  }

  /** A record for each building, with the user's company there. */
  async #addForUser(meteor: Meteor, userId: string, kpi: string, data: StatsData) {
    const condoIds = [data.condoId || this.#condoId || []].flat();
    try {
      const companies = await fetchCompanies(meteor, userId, condoIds);
      for (const condoId of condoIds) {
        // writeTags spreads the tags after the signed-in user's company, so the company given here
        // replaces the manager's.
        analytics.addRecord(kpi, { ...data, tags: { ...data.tags, ...getCompanyTags(companies[condoId]) } });
      }
      return true;
    } catch (error) {
      console.warn("The company of a record's user is not known", error);
      return false;
    }
  }
}

export const StatsService = new StatsServiceClass();
