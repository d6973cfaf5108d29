/** Days are texts, "2026-06-01", which compare as the days do. */
export interface DayRange {
  startDay: string;
  endDay: string;
}

export const getFirstOf = (days: readonly string[]) => [...days].sort()[0] ?? '';
export const getLastOf = (days: readonly string[]) => [...days].sort().at(-1) ?? '';

/** Remembers for which days something was loaded, by the id of a building or a resource. */
export class LoadedDays {
  #ranges: (DayRange & { id: string })[] = [];

  has(id: string, startDay: string, endDay = startDay) {
    return this.#ranges.some((range) => range.id === id && range.startDay <= startDay && endDay <= range.endDay);
  }

  add(id: string, startDay: string, endDay = startDay) {
    if (!this.has(id, startDay, endDay)) this.#ranges.push({ id, startDay, endDay });
  }

  clear() {
    this.#ranges = [];
  }
}
