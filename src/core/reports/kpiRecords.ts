/** The user's company in a building; empty texts where it isn't known. */
export interface CompanyTags {
  companyId: string;
  companyLabel: string;
  companyExternalId: string;
}

/** Whose use of the application is recorded. */
export interface UserData extends CompanyTags {
  userId: string;
  role: string;
  condoId: string | null | undefined;
}

export interface StatsTags {
  /** The type of the object under 1, the means of payment under 2. */
  filters?: Record<number, unknown>;
  [name: string]: unknown;
}

/** What a feature says of an event. */
export interface StatsData {
  /** A count of 1 unless it is given. */
  value?: number;
  /** The building or buildings; without one, the selected building. */
  condoId?: string | string[];
  tags?: StatsTags;
  /** In milliseconds; without one, now. */
  timestamp?: number;
  /** The occupant concerned when a manager acts for one. */
  user?: { userId?: string };
}

export interface KpiType {
  kpi: string;
  idSpan: string;
  userId: string;
  role: string;
  condos: string[];
  timestamp: number;
  consumer: string;
  value: number;
  /** JSON */
  tags: string;
}

export interface StatsDataToUpdate {
  tags: Record<string, unknown>;
  fields: Record<string, unknown>;
}
interface UpdateKpiType {
  idSpan: string;
  kpi: string;
  fields: Record<string, unknown>;
  /** JSON */
  tags: string;
}

export interface DeleteKpiType {
  idSpan: string;
  kpi: string;
  targetId: string;
}

export type QueuedRecord = KpiType | UpdateKpiType | DeleteKpiType;

const nameFilters = (filters: Record<number, unknown> = {}) =>
  Object.fromEntries(
    Object.entries(filters)
      .filter(([key]) => Number(key))
      .map(([key, value]) => [`filterId${key}`, value]),
  );

export const writeTags = (
  { filters, ...tags }: StatsTags,
  { companyId, companyLabel, companyExternalId }: CompanyTags,
) => JSON.stringify({ companyId, companyLabel, companyExternalId, filters: nameFilters(filters), ...tags });

const repeatTime = 4000;

/** Whether the record tells again, within seconds, what another has told. */
export const isRepetition = (record: KpiType, former: QueuedRecord) =>
  'timestamp' in former &&
  former.kpi === record.kpi &&
  former.tags === record.tags &&
  former.condos.join() === record.condos.join() &&
  former.timestamp < record.timestamp &&
  record.timestamp < former.timestamp + repeatTime;
