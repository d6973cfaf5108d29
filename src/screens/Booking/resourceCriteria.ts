import type { HalfDaySlot } from './bookingTypes';

/** What somebody looks for among the resources of a building. All dates read the building's clock. */
export interface ResourceFilterCriteria {
  criteriaType?: 'now' | 'later' | 'resource';
  types?: string[];
  searchText?: string;
  /** One of them is enough, while `services` must all be there. */
  tags?: string[];
  services?: string[];
  favorite?: boolean;
  capacity?: { min?: number; max?: number };
  floor?: number | string | null;
  startDate?: Date;
  endDate?: Date;
  /** In minutes; 0 for the whole day, less than 0 for half a day or a free end. */
  duration?: number;
  wholeDay?: boolean;
  halfDaySlot?: HalfDaySlot | null;
  limit?: number;
  participants?: number;
  excludedTypes?: string[];
  clean?: boolean;
  firstCall?: boolean;
  withClosed?: boolean;
}
