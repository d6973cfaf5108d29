import { Condo } from '~/core/buildings';
import type { EntityAttendanceStatusFragment } from '~/graphql';
import { t } from '~/translations';

export interface AttendanceStatusEntry {
  /** What an attendance has as its value; for another building "onSite - " and its id. */
  _id: string;
  /** A translation key, or the words of the company. */
  label: string;
  emojiCode?: string | null;
  status: string;
  enabled: boolean;
  condoId?: string;
  /** Of another building. */
  condoName?: string;
}

const onSite = (condo: Condo) => ({
  label: 'ATTENDANCE__STATUS_ONSITE',
  emojiCode: condo.icon,
  status: 'onSite',
  enabled: true,
  condoId: condo.id ?? undefined,
});

/** Where somebody can be: in the building, at one of the company's other places, or in another building of the user. */
export const getEntityStatusList = (
  statusList: readonly EntityAttendanceStatusFragment[],
  condoId: string | null | undefined,
  includeDisabled = false,
): AttendanceStatusEntry[] => [
  { _id: 'onSite', ...onSite(Condo.get(condoId)) },
  ...statusList.flatMap(({ status, label, emojiCode, enabled }) =>
    status && status !== 'onSite' && (enabled || includeDisabled)
      ? { _id: status, label: label ?? '', emojiCode, status, enabled: Boolean(enabled) }
      : [],
  ),
  ...Condo.listCondoUserHasRight('attendance.see')
    .filter((id) => id !== condoId)
    .map(Condo.get)
    .map((condo) => ({ _id: `onSite - ${condo.id}`, ...onSite(condo), condoName: condo.name ?? '' })),
];

export const getStatusTranslation = (statusId: string, statusList?: readonly AttendanceStatusEntry[]) => {
  const entry = statusList?.find(({ _id }) => _id === statusId);
  if (!entry) return t('ATTENDANCE__STATUS_UNDECLARED');
  return entry.condoName ? `${t(entry.label)} - ${entry.condoName}` : t(entry.label);
};
