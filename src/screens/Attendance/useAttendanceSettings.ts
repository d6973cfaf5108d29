import { useMemo, useState } from 'react';
import { showToast } from '~/components/alerts';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import {
  useGetNewAttendanceConfigQuery,
  useGetUserAttendanceConfigCapacitiesOptionQuery,
  useGetUserAttendanceConfigCapacitiesQuery,
} from '~/graphql';
import { useCurrentCompany } from '~/server/companyService';
import { tellFailure } from '~/server/errorText';
import { t } from '~/translations';
import type { AttendanceDefaultWeek, DayStatus } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { getTypicalWeekVariables } from './Context/useAttendanceSources';
import { saveSpace, saveWeek } from './settingsService';
import { changeDay, completeWeek, nameBuilding } from './typicalWeek';

/** What the user has changed; the rest follows the server. */
interface Changes {
  /** Null once the choice has been taken back. */
  capacity?: string | null;
  defaultWeek?: readonly AttendanceDefaultWeek[];
}

/** The user's own settings, with what has been changed in them and not yet saved. */
export const useAttendanceSettings = () => {
  const condo = useCondo();
  const condoId = condo.id ?? '';
  const { _id: userId = '' } = useUser();
  const [companyId] = useCurrentCompany();
  const { config } = useAttendanceContext();
  const optionsQuery = useGetUserAttendanceConfigCapacitiesOptionQuery({ variables: { condoId } });
  const ownQuery = useGetUserAttendanceConfigCapacitiesQuery({
    variables: { condoIds: [condoId] },
    fetchPolicy: 'cache-and-network',
  });
  // The context goes on without it; what is saved here would then replace a week that nobody has seen.
  const weekVariables = getTypicalWeekVariables(companyId ?? '', userId);
  const weekQuery = useGetNewAttendanceConfigQuery({ variables: weekVariables });
  const { attempt, isBusy: isSaving } = useAttempt();
  const [changes, setChanges] = useState<Changes>({});
  const [savedSpace, setSavedSpace] = useState<string>();

  const spaces = optionsQuery.data?.getUserAttendanceConfigCapacitiesOption ?? [];
  const own = ownQuery.data?.getUserAttendanceConfigCapacities?.find((space) => space.condoId === condoId);
  const keptWeek = useMemo(() => completeWeek(config?.defaultWeek), [config?.defaultWeek]);
  const { capacity = savedSpace ?? own?._id ?? spaces[0]?._id, defaultWeek = keptWeek } = changes;

  const hasChanged = Object.keys(changes).length > 0;
  // Whoever has no space yet is shown the first one, and may be content with it.
  const isProposed = condo.capacityBy === 'space' && !savedSpace && !own && Boolean(capacity);

  const save = () =>
    attempt(async () => {
      if (companyId) await saveWeek(weekVariables, nameBuilding(defaultWeek, condoId));
      if (capacity) {
        await saveSpace(condoId, capacity);
        setSavedSpace(capacity);
        ownQuery.refetch().catch(() => undefined); // for the next visit
      }
      setChanges({});
      showToast({ type: 'success', text: t('ATTENDANCE__SETTINGS_SAVE_SUCCESS') });
    }, tellFailure);

  return {
    config,
    queries: [optionsQuery, ownQuery, weekQuery],
    spaces,
    capacity,
    defaultWeek,
    hasChanged,
    canSave: (hasChanged || isProposed) && capacity !== null && !isSaving,
    isSaving,
    save,
    chooseSpace: (chosen?: string) => setChanges({ ...changes, capacity: chosen ?? null }),
    editDefaultWeek(weekday: number, chosen: DayStatus) {
      const week = changeDay(defaultWeek, weekday, chosen);
      if (week !== defaultWeek) setChanges({ ...changes, defaultWeek: week });
    },
  };
};
