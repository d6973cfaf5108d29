/*
 * Gathers records in a queue and posts them as one batch, ten seconds after the first or as soon
 * as the application is no longer active. New events need a user from init and are checked for
 * repetitions; updates and removals go straight into the queue. What is queued stays there after
 * unload and is still sent.
 */
import { hashUserId } from '~/core/analytics/hashUserId';
import { watchAppState } from '~/platform/appState';
import {
  isRepetition,
  type QueuedRecord,
  type StatsData,
  type StatsDataToUpdate,
  type UserData,
  writeTags,
} from './kpiRecords';
import { isSending, sendData } from './sendData';

const pushInterval = 10_000;

const newSpanId = () => `${Date.now()}-${Math.random().toString(36).slice(2, 11)}`;

/** Keeps the records of a few seconds, and sends them together. */
class AnalyticsService {
  /**
   * Shared by the events of one run, while each update or removal gets an id of its own.
   */
  readonly #spanSession = newSpanId();
  #user: UserData | undefined;
  #queue: QueuedRecord[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;

  init(user: UserData) {
    this.#user = user;
  }

  unload() {
    this.#user = undefined;
  }

  addRecord(kpi: string, { value = 1, condoId, tags = {}, timestamp }: StatsData) {
    if (!this.#user) return;
    // Ends as a list: 'a' gives ['a'], a list stays as it is, and no building gives [].
    const building = condoId ?? this.#user.condoId ?? [];
    const record = {
      kpi,
      idSpan: this.#spanSession,
      userId: hashUserId(this.#user.userId),
      role: this.#user.role,
      condos: [building].flat(),
      timestamp: timestamp || Date.now(),
      consumer: 'mobile',
      value,
      tags: writeTags(tags, this.#user),
    };
    // Compares with waiting records only, so a repetition of one already sent goes through.
    if (!this.#queue.some((former) => isRepetition(record, former))) this.#enqueue(record);
  }

  updateRecord(kpi: string, { tags, fields }: StatsDataToUpdate) {
    this.#enqueue({ idSpan: newSpanId(), kpi, fields, tags: JSON.stringify(tags) });
  }

  removeRecord(kpi: string, targetId: string) {
    this.#enqueue({ idSpan: newSpanId(), kpi, targetId });
  }

  pushLogs() {
    clearTimeout(this.#timer);
    if (this.#queue.length === 0) return;
    const records = this.#queue;
    // The queue is exchanged before sending, so records that come meanwhile start a new batch with
    // its own timer. A batch that fails is not queued again.
    this.#queue = [];
    sendData(records).catch((error) => console.warn('Statistics were lost', error));
  }

  #enqueue(record: QueuedRecord) {
    if (!isSending()) return;
    // Only the first record starts the timer; later ones don't put the sending off.
    if (this.#queue.length === 0) this.#timer = setTimeout(() => this.pushLogs(), pushInterval);
    this.#queue.push(record);
  }
}

export const analytics = new AnalyticsService();

// The phone may end the application without a word once it is in the background.
watchAppState((state) => {
  if (state !== 'active') analytics.pushLogs();
});
