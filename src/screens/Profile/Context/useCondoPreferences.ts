/*
 * Turns the user's stored preferences for one building into named switches and sends changes back
 * under the server's names: switching messengerVisibility on sends messagerie as true.
 */
import { useUser } from '~/core/buildings';
import { togglePreferenceFromSetting } from '~/server/userService';
import { useStoredSwitches } from '../useSwitches';
import type { CondoPreferences } from './profileContext';

/** The names under which the server keeps them. */
const storedAs = {
  messengerVisibility: 'messagerie',
  directoryVisibility: 'trombi',
  customEmailReengagment: 'customEmailReengagment',
} as const;

/** What the user allows in a building. */
export const useCondoPreferences = (condoId: string) => {
  // A user without preferences, or without any for this building, gets three undefined values,
  // which become false below.
  const { messagerie, trombi, customEmailReengagment } = useUser().preferences?.[condoId] ?? {};
  const known = {
    messengerVisibility: messagerie ?? false,
    directoryVisibility: trombi ?? false,
    customEmailReengagment: customEmailReengagment ?? false,
  };
  return useStoredSwitches(condoId, known, (name, value) =>
    togglePreferenceFromSetting(condoId, { [storedAs[name as keyof CondoPreferences]]: value }),
  );
};
