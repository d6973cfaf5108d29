/*
 * Lists the stored sessions of a tester and lets them switch to one, remove one or start a new
 * one. `DovraPortal` keeps the sessions; this screen holds a copy, read on mount and replaced
 * after a removal. Each action is confirmed first. Whether somebody is signed in and whether the
 * list is full decide which ways are open.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { usePvAlert } from '~/components/PvAlert';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { usePvToast } from '~/components/PvToast';
import { useUser } from '~/core/buildings';
import { DovraPortal, maximumPortalSessions, type PortalSession } from '~/core/regions';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CurrentUser } from './components/CurrentUser';
import { SessionCard } from './components/SessionCard';

/** What can't be done leaves the tester where they are. */
const attempt = (change: Promise<void>) => {
  // The rejection ends here: it is logged, and the screen stays as it is.
  change.catch((error) => console.warn('The account was not changed', error));
};

/**
 * The session is started from the callback, so nothing happens until the tester confirms.
 */
const startNewSession = () =>
  Alerts.confirm(t('PORTAL__NEW_SESSION_TITLE'), t('PORTAL__NEW_SESSION_SUBTITLE'), () =>
    attempt(DovraPortal.newPortalSession()),
  );

/** For testers: goes from one account to another without their passwords. */
export default function PortalSessionsScreen() {
  const user = useUser();
  const alert = usePvAlert();
  const toast = usePvToast();
  // Empty until the stored sessions have been read, so the title counts 0 for a moment.
  const [sessions, setSessions] = useState<PortalSession[]>([]);
  useEffect(() => void DovraPortal.getPortalSessions().then(setSessions), []);
  // A user without a role counts as signed out, which hides the current user and the button for a
  // new session.
  const isLoggedIn = Boolean(user.role);
  // Reaching the maximum is enough: it bars both a new session and saving the present one.
  // Switching without saving stays possible.
  const isFull = sessions.length >= maximumPortalSessions;

  // Asks how to switch. Signed out, there is no present session to save, so just the plain switch
  // is offered.
  const switchTo = ({ key, email }: PortalSession) => {
    const saveAndSwitch = {
      title: t('PORTAL__SWITCH_SESSION_BT_1'),
      disabled: isFull,
      // The second argument is all that sets the two buttons apart: true here, false for
      // `onlySwitch`.
      onPress: () => attempt(DovraPortal.switchPortalSession(key, true)),
    };
    const onlySwitch = {
      title: t('PORTAL__SWITCH_SESSION_BT_2'),
      onPress: () => attempt(DovraPortal.switchPortalSession(key, false)),
    };
    alert?.current?.show({
      defaultProps: {
        title: t('PORTAL__SWITCH_SESSION_TITLE'),
        subtitle: t('PORTAL__SWITCH_SESSION_SUBTITLE', { email }),
        buttons: isLoggedIn ? [saveAndSwitch, onlySwitch] : [onlySwitch],
      },
    });
  };

  const remove = ({ key }: PortalSession) =>
    Alerts.confirm('Are you sure?', 'Current user ', async () => {
      // The removal answers with the sessions that are left, so the list, its count and `isFull`
      // follow without a second reading. The message comes after that, once the removal has
      // succeeded.
      setSessions(await DovraPortal.removePortalSession(key));
      toast?.current?.show({ type: 'success', text: t('PORTAL__REMOVED_SUCCESS') });
    });

  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ScrollView contentContainerStyle={gStyles.pb16}>
        {isLoggedIn && <CurrentUser user={user} />}
        <View style={styles.heading}>
          <PvHeader title={t('PORTAL__AVAILABLE_SESSIONS', { amount: sessions.length })} />
          {isLoggedIn && (
            <PvButton
              flatError
              title={t('PORTAL__NEW_SESSIONS')}
              disabled={isFull}
              onPress={startNewSession}
              style={[styles.newSession, isFull && styles.faded]}
            />
          )}
        </View>
        {sessions.map((session) => (
          <SessionCard
            key={session.email}
            session={session}
            onSwitch={() => switchTo(session)}
            onRemove={() => remove(session)}
          />
        ))}
      </ScrollView>
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  newSession: { marginRight: wx(12) },
  faded: { opacity: 0.5 },
});
