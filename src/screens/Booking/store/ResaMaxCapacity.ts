/*
 * Answers a building's capacity from the store, and asks the server when forced or when the stored
 * value is missing or 0; a request that fails rejects and stores nothing.
 */
import { getResourcesMaxCapacity } from '~/server/resourcesService';
import { RestorableEntity } from './RestorableEntity';

/** How many seats a building's largest resource has. */
export class ResaMaxCapacity extends RestorableEntity<number> {
  async getResaMaxCapacity(condoId: string, force = false) {
    return (!force && this.data[condoId]) || this.fetchAndStoreResaMaxCapacity(condoId);
  }

  async fetchAndStoreResaMaxCapacity(condoId: string) {
    const capacity = await this.ask(getResourcesMaxCapacity(condoId));
    this.store({ [condoId]: capacity });
    return capacity;
  }
}
