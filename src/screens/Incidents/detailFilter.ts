import type { SelectOption } from '~/components/selectOptions';
import { getServerStringValue } from '~/server/serverStrings';
import type { IncidentDetail } from './incidentReferences';

export interface DetailOption extends SelectOption<string> {
  /** The details that it lets through. */
  detailIds: string[];
}

/** What a list can be filtered by: an option for each key, named after its first detail. */
export const getDetailOptions = (details: readonly IncidentDetail[], getKey: (detail: IncidentDetail) => string) => {
  const options = new Map<string, DetailOption>();
  for (const detail of details) {
    const key = getKey(detail);
    const known = options.get(key);
    if (known) known.detailIds.push(detail._id);
    else {
      const label = getServerStringValue('incidentDetails', detail._id) ?? '-';
      options.set(key, { _id: key, label, detailIds: [detail._id] });
    }
  }
  return [...options.values()];
};
