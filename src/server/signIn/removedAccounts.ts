import { buildSettings } from '~/core/config';
import { isText, readList } from '~/core/storage';
import { deviceStorage } from '~/platform/storage';

const storageKey = 'FAKE_removedUsers';

/**
 * The stores' reviewers delete the account with which they review the application, and review again later. So it only
 * looks deleted: from then on this device refuses it.
 */
class RemovedAccounts {
  #emails: string[] = [];

  async load() {
    this.#emails = (await readList(storageKey, isText)) ?? [];
  }

  async add(email: string) {
    this.#emails.push(email);
    await deviceStorage.setItem(storageKey, JSON.stringify(this.#emails));
  }

  includes(email: string) {
    return this.#emails.includes(email.trim());
  }

  /** Whether the account belongs to the reviewers. */
  isForReview(email: string) {
    return buildSettings().storeReviewAccounts.includes(email.trim());
  }
}

export const removedAccounts = new RemovedAccounts();
