import { PvContext } from '~/core/hooks';
import type { GetVmSettingsQuery } from '~/graphql';

/** The fields that the building knows of a visitor, and of a visit. */
export type VmSettings = NonNullable<GetVmSettingsQuery['getVmSettings']>;

interface VMContextValue {
  config: VmSettings;
  /** "YYYY-MM-DD": from this day on, the home lists the visits. */
  selectedDay: string;
  setSelectedDay(day: string): void;
  /** The home's page: 0 has the visits, 1 the saved visitors. */
  activeTab: number;
  setActiveTab(index: number): void;
  /** After a change: each open list of visits reads again by itself, and on demand each list of saved visitors. */
  refetchVisitsList(withVisitors?: boolean): void;
}

const nothing = () => undefined;

export const [VMContext, useVMContext] = PvContext<VMContextValue>('VMContext', {
  config: { _id: '', condoId: null, attachments: null, visitorFields: null, visitsFields: null },
  selectedDay: '',
  setSelectedDay: nothing,
  activeTab: 0,
  setActiveTab: nothing,
  refetchVisitsList: nothing,
});
