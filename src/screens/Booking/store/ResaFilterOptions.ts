import { getResourcesFilterOptions, type ResourceFilterOptions } from '~/server/resourcesService';
import { RestorableEntity } from './RestorableEntity';
import { Tasks } from './Tasks';

/** What a building's resources can be searched by. */
export class ResaFilterOptions extends RestorableEntity<ResourceFilterOptions> {
  readonly #tasks = new Tasks();

  /** Null when they can't be had. Once loaded they stay. */
  getResaFilterOptions(condoId: string) {
    return this.#tasks.run(condoId, async () => this.data[condoId] ?? (await this.fetchAndStoreFilterOptions(condoId)));
  }

  async fetchAndStoreFilterOptions(condoId: string) {
    const options = await this.ask(getResourcesFilterOptions(condoId));
    return options && (this.store({ [condoId]: options })[condoId] ?? null);
  }
}
