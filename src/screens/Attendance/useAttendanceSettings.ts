import { useMemo, useState } from 'react';
import { showToast } from '~/components/alerts';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import {
  GetNewAttendanceConfigDocument,
  SetAttendanceDefaultWeekDocument,
  SetUserAttendanceConfigCapacityDocument,
  useGetNewAttendanceConfigQuery,
  useGetUserAttendanceConfigCapacitiesOptionQuery,
  useGetUserAttendanceConfigCapacitiesQuery,
} from '~/graphql';
import { useCurrentCompany } from '~/server/companyService';
import { tellFailure } from '~/server/errorText';
import { ApolloClient } from '~/server/graphql';
import { t } from '~/translations';
import type { AttendanceDefaultWeek, DayStatus } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { getTypicalWeekVariables } from './Context/useAttendanceSources';
import { changeDay, completeWeek, nameBuilding } from './typicalWeek';

/** What the user has changed; the rest follows the server. */
interface Changes {
  /** Null once the choice has been taken back. */
  capacity?: string | null;
  defaultWeek?: readonly AttendanceDefaultWeek[];
}

const saveWeek = (week: readonly AttendanceDefaultWeek[], companyId: string, userId: string, condoId: string) => {
  const variables = getTypicalWeekVariables(companyId, userId);
  return ApolloClient.Client.mutate({
    mutation: SetAttendanceDefaultWeekDocument,
    variables: { ...variables, config: nameBuilding(week, condoId) },
    update(cache, { data }) {
      const saved = data?.mutation;
      if (saved) cache.writeQuery({ query: GetNewAttendanceConfigDocument, variables, data: { query: saved } });
    },
  });
};

/** What depends on where the user sits; asked again by the screens that show it. */
const seatFields = ['getMySpaceCapacity', 'getUserAttendanceConfigCapacity', 'getBuilding', 'getBuildings'];

const saveSpace = async (condoId: string, capacityId: string) => {
  const { Client } = ApolloClient;
  await Client.mutate({ mutation: SetUserAttendanceConfigCapacityDocument, variables: { condoId, capacityId } });
  Client.refetchQueries({
    updateCache(cache) {
      for (const fieldName of seatFields) cache.evict({ id: 'ROOT_QUERY', fieldName });
    },
  }).catch(() => undefined); // each screen shows the failure of its own query
};

/** The user's own settings, with what has been changed in them and not yet saved. */
export const useAttendanceSettings = () => {
  const condoId = useCondo().id ?? '';
  const { _id: userId = '' } = useUser();
  const [companyId] = useCurrentCompany();
  const { config } = useAttendanceContext();
  const optionsQuery = useGetUserAttendanceConfigCapacitiesOptionQuery({ variables: { condoId } });
  const ownQuery = useGetUserAttendanceConfigCapacitiesQuery({
    variables: { condoIds: [condoId] },
    fetchPolicy: 'cache-and-network',
  });
  // The context goes on without it; what is saved here would then replace a week that nobody has seen.
  const weekQuery = useGetNewAttendanceConfigQuery({ variables: getTypicalWeekVariables(companyId ?? '', userId) });
  const { attempt, isBusy: isSaving } = useAttempt();
  const [changes, setChanges] = useState<Changes>({});
  const [savedSpace, setSavedSpace] = useState<string>();

  const spaces = optionsQuery.data?.getUserAttendanceConfigCapacitiesOption ?? [];
  const own = ownQuery.data?.getUserAttendanceConfigCapacities?.find((space) => space.condoId === condoId);
  const keptWeek = useMemo(() => completeWeek(config?.defaultWeek), [config?.defaultWeek]);
  const { capacity = savedSpace ?? own?._id ?? spaces[0]?._id, defaultWeek = keptWeek } = changes;

  const save = () =>
    attempt(async () => {
      try {
        if (companyId) await saveWeek(defaultWeek, companyId, userId, condoId);
        if (capacity) {
          await saveSpace(condoId, capacity);
          setSavedSpace(capacity);
          ownQuery.refetch().catch(() => undefined); // for the next visit
        }
        setChanges({});
        showToast({ type: 'success', text: t('ATTENDANCE__SETTINGS_SAVE_SUCCESS') });
      } catch (error) {
        tellFailure(error);
      }
    });

  return {
    config,
    queries: [optionsQuery, ownQuery, weekQuery],
    spaces,
    capacity,
    defaultWeek,
    hasChanged: Object.keys(changes).length > 0,
    isValid: capacity !== null,
    isSaving,
    save,
    chooseSpace: (chosen?: string) => setChanges({ ...changes, capacity: chosen ?? null }),
    editDefaultWeek(weekday: number, chosen: DayStatus) {
      const week = changeDay(defaultWeek, weekday, chosen);
      if (week !== defaultWeek) setChanges({ ...changes, defaultWeek: week });
    },
  };
};
