import { type ReactNode, useEffect, useState } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { usePublication } from '~/server/meteor';
import { ProfileContext } from './profileContext';
import { useCondoPreferences } from './useCondoPreferences';
import { useEmailSettings, usePushSettings } from './useNotificationSettings';

export { type CondoPreferences, type NotificationMap, useProfileContext } from './profileContext';

interface ProfileProviderProps {
  /** The first profile screen of a stack. */
  isRoot?: boolean;
  children: ReactNode;
}

/** Whoever wants to sign out need not wait for settings that a server can't give. */
const patience = 3000;

/** As long as nobody knows, the ways to the settings stay open. */
const isAnyOn = ({ query, map }: ReturnType<typeof usePushSettings | typeof useEmailSettings>) =>
  !query.data || Object.values(map).includes(true);

/** Stands around the profile and the screens that it opens for notifications. */
export const ProfileProvider = ({ isRoot = false, children }: ProfileProviderProps) => {
  const condoId = useCondo().id ?? '';
  const push = usePushSettings(condoId, isRoot);
  const mail = useEmailSettings(condoId, isRoot);
  const [condoPref, switchPref] = useCondoPreferences(condoId);
  // Tells whether the building's documents are kept elsewhere.
  const integration = usePublication(condoId && 'ged-integration-config', condoId);
  const [isPatient, setPatient] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setPatient(false), patience);
    return () => clearTimeout(timer);
  }, []);

  const isSettled = [push, mail].every(({ query }) => query.data || query.error) && !integration.isLoading;
  const [isShown, setShown] = useState(false);
  if (!isShown && (isSettled || !isPatient)) setShown(true);
  if (!isShown) return <PvSpinner visible />;
  return (
    <ProfileContext
      value={{
        contextName: 'ProfileContext',
        pushNotifications: push.map,
        emailNotifications: mail.map,
        pnSettings: push.query,
        mailSettings: mail.query,
        allPn: isAnyOn(push),
        allMail: isAnyOn(mail),
        switchPn: push.turn,
        switchMail: mail.turn,
        condoPref,
        switchPref,
      }}
    >
      {children}
    </ProfileContext>
  );
};
