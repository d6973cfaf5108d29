/*
 * Joins, for push and for mail, the query that reads a building's notification settings with the
 * mutation that changes one. Each hook filters the answer into a map of switches, and useSwitches
 * returns the map to show and the function to turn one. The query is handed out too, so that
 * ProfileProvider can tell waiting from an answer or an error.
 */
import {
  useEmailNotificationSettingsQuery,
  usePushNotificationSettingsQuery,
  useToggleEmailNotificationsMutation,
  useTogglePushNotificationsMutation,
} from '~/graphql';
import type { EmailNotificationModulesEnum, PushNotificationModulesEnum } from '~/graphql/generated/schema';
import { filterSettings } from '../notificationModules';
import { useSwitches } from '../useSwitches';

/** The first profile screen of a stack asks the server anew, the others only for what nobody has asked yet. */
const getOptions = (condoId: string, isRoot: boolean) => ({
  variables: { condoId },
  fetchPolicy: isRoot ? ('cache-and-network' as const) : ('cache-first' as const),
});

export const usePushSettings = (condoId: string, isRoot: boolean) => {
  const query = usePushNotificationSettingsQuery(getOptions(condoId, isRoot));
  const [toggle] = useTogglePushNotificationsMutation();
  // Until an answer has come, filterSettings receives undefined.
  const known = filterSettings(query.data?.pushNotificationSettings?.settings);
  // The cast changes the type alone: the name is sent just as it was passed in.
  const [map, turn] = useSwitches(condoId, known, (name, value) =>
    toggle({ variables: { condoId, notification: name as PushNotificationModulesEnum, value } }),
  );
  return { query, map, turn };
};

export const useEmailSettings = (condoId: string, isRoot: boolean) => {
  const query = useEmailNotificationSettingsQuery(getOptions(condoId, isRoot));
  const [toggle] = useToggleEmailNotificationsMutation();
  const known = filterSettings(query.data?.emailNotificationSettings?.settings);
  const [map, turn] = useSwitches(condoId, known, (name, value) =>
    toggle({ variables: { condoId, notification: name as EmailNotificationModulesEnum, value } }),
  );
  return { query, map, turn };
};
