/*
 * Shows the four checks as rows, each with its outcome and, where something can be done, a link
 * that does it. The state comes from useTroubleshooting, which starts a run as soon as the screen
 * is there; this component decides which remedy belongs to which failure. The navigation bar holds
 * a spinner during a run and a refresh button after it, so a new run can't be started from there
 * while one is going on. Registering the device again covers the screen with a spinner of its own.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Label } from '~/components/designSystem/Label';
import { ListItemLayout } from '~/components/designSystem/ListItemLayout';
import { PageContainer } from '~/components/designSystem/PageContainer';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvTouchable, touchArea } from '~/components/PvTouchable';
import { popScreen } from '~/navigation/operations';
import { PushNotifications } from '~/navigation/redirections/PushNotifications';
import type { ScreenProps } from '~/navigation/types';
import { NavigationButton } from '~/shell/NavigationButton';
import { wx } from '~/theme';
import { space } from '~/theme/design';
import { t } from '~/translations';
import { Group } from '../components/Group';
import { Heading } from '../components/Heading';
import type { Check } from './runChecks';
import { useTroubleshooting } from './useTroubleshooting';

interface CheckRowProps {
  title: string;
  check: Check;
  onFix?: () => void;
}

const CheckRow = ({ title, check: { state, info }, onFix }: CheckRowProps) => {
  // What was found wins over the offer to fix, and shows on success too: settings that passed with
  // "3/12" still link to the preferences. A failed check without info or a remedy gets no link.
  const link = info ?? (state === 'error' && onFix ? t('PROFILE__PN_FIX') : undefined);
  const outcomes: Record<Check['state'], ReactNode> = {
    loading: <ActivityIndicator size={wx(24)} aria-label={t('LOADING')} />,
    success: <PvImage name="accept" size={wx(24)} aria-label={t('PROFILE__PN_CHECK_PASSED')} />,
    error: <PvImage name="deny" size={wx(24)} aria-label={t('PROFILE__PN_CHECK_FAILED')} />,
  };
  return (
    <ListItemLayout
      appearance="plain"
      content={<Label color="text-dark">{title}</Label>}
      append={
        <>
          {link ? (
            <PvTouchable disabled={!onFix} onPress={onFix} style={touchArea(wx(24))}>
              <Label color="interactive">{link}</Label>
            </PvTouchable>
          ) : null}
          {outcomes[state]}
        </>
      }
    />
  );
};

interface TroubleshootNotifProps extends Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'> {
  /** Whether the user wants notifications of the building, as far as the device knows. */
  checkSettings: () => Check;
}

/** Finds out why notifications don't come, and offers what may help. */
export const TroubleshootNotif = ({ componentId, push, setButtons, checkSettings }: TroubleshootNotifProps) => {
  const { checks, isRunning, isRegistering, checkAgain, registerAgain } = useTroubleshooting(checkSettings);
  const { settings, permission, internet, test } = checks;
  // Until the phone has answered, no remedy is offered for a missing permission.
  const [canAsk, setCanAsk] = useState(false);
  useEffect(() => void PushNotifications.canRequestPermission().then(setCanAsk), []);

  // checkAgain is a new function on each render. Reading it through an effect event keeps it out
  // of the dependencies below, so the bar's button is set again only when a run starts or ends.
  const refresh = useEffectEvent(checkAgain);
  useEffect(() => {
    const button = isRunning ? (
      <ActivityIndicator key="running" aria-label={t('LOADING')} style={styles.running} />
    ) : (
      <NavigationButton
        key="refresh"
        type="pvimage"
        value="refresh"
        aria-label={t('REFRESH')}
        onPress={() => refresh()}
      />
    );
    setButtons([button]);
  }, [setButtons, isRunning]);

  const openPreferences = async () => {
    // This screen has to be gone before the next one is pushed, so that the way back from the
    // preferences doesn't lead here.
    await popScreen(componentId);
    await push({ screen: 'profile.pushNotifications' });
  };
  // A check that is still loading counts as not passed, so the test gets no remedy before the
  // other three have succeeded.
  const canTest = [settings, permission, internet].every(({ state }) => state === 'success');
  const fixTest = () => {
    if (!canTest || test.state !== 'error') return undefined;
    // Without an id for this device sendTest answers false without asking the server, and another
    // run would end the same way; registering comes first and starts the run itself.
    if (!PushNotifications.mobileId) return () => void registerAgain();
    // Only a request that threw or got no answer is worth repeating. A notification that was sent
    // but didn't arrive in time gets no link.
    return test.isUntried ? checkAgain : undefined;
  };
  return (
    <>
      <PageContainer iphoneXMargin>
        <Heading size="l" title={t('PROFILE__PN_DIAGNOTICS')} />
        <Group>
          <CheckRow title={t('PROFILE__PN_CHECK_APP_SETTINGS')} check={settings} onFix={() => void openPreferences()} />
          <CheckRow
            title={t('PROFILE__PN_CHECK_PHONE_SETTINGS')}
            check={permission}
            onFix={canAsk ? () => void PushNotifications.requestPermission(true) : undefined}
          />
          <CheckRow title={t('PROFILE__PN_CHECK_INTERNET_SETTINGS')} check={internet} />
          <CheckRow title={t('PROFILE__PN_SEND_TEST_NOTIF')} check={test} onFix={fixTest()} />
        </Group>
        <View style={styles.advice}>
          <Heading size="l" title={t('PROFILE__PN_STILL_TROUBLE')} />
          <Label>{t('PROFILE__PN_STILL_TROUBLE_DETAILS')}</Label>
        </View>
      </PageContainer>
      <PvSpinner visible={isRegistering} />
    </>
  );
};

const styles = StyleSheet.create({
  running: { width: 44, height: 44 },
  advice: { gap: space('2xs') },
});
