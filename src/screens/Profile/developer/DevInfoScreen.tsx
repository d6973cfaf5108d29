/*
 * Gathers technical facts about the app on this device, with controls for the server's speed, the
 * environment and the subdomain. The values come from several sources: the throttler, the store,
 * the update service and `useEnvironment`. Two entries depend on the app's configuration. When
 * `useEnvironment` reports a change, the update modal opens over the page.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { ActionButton } from '~/components/ActionButton';
import { CodePushUpdateModal } from '~/components/CodePushUpdateModal';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { appConfig } from '~/core/config';
import { setThrottle } from '~/core/start/throttle';
import { loadStore } from '~/core/state';
import { getVersionLabel, useCodePushStatusText } from '~/core/updates';
import { pushScreen } from '~/navigation/operations';
import { Meteor, useStream } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { InformationRow } from './components/InformationRow';
import { MeteorThrotleSelector } from './components/MeteorThrotleSelector';
import { SubdomainField } from './components/SubdomainField';
import { useEnvironment } from './useEnvironment';

/**
 * Taken once when the module loads, so that each render watches the same throttler.
 */
const throttler = Meteor.getThrottler();

/** What developers want to know of this device, and may change on it. */
export default function DevInfoScreen() {
  // Each flag brings in one row: `multiEnv` the choice of environment, `multiSessions` the way to
  // the stored sessions.
  const { multiEnv, multiSessions } = appConfig();
  // Read from the throttler and not kept in this screen's state; the selector gets it to mark the
  // current speed.
  const throttle = useStream(throttler.watchDelay, () => throttler.delay);
  const environment = useEnvironment();
  // The question mark stands until the label has been read.
  const [version, setVersion] = useState('?');
  // `void` makes the effect return undefined: React takes what an effect returns for its cleanup
  // function, and a promise is none. The empty list limits the reading to once per mount.
  useEffect(() => void getVersionLabel().then(setVersion), []);

  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <MeteorThrotleSelector currentThrottle={throttle} toggleThrottle={setThrottle} />
        <InformationRow text={`browser ID: ${loadStore().getState().deviceId.deviceId ?? '?'}`} />
        <InformationRow text={`codepush: ${version}`} />
        {multiEnv && (
          <ActionButton
            icon="heart_filled"
            title="Environment"
            paddingHorizontal={16}
            endText={<PvText title={environment.label} style={gStyles.text.gray14} />}
            onPress={environment.choose}
          />
        )}
        <SubdomainField />
        {multiSessions && (
          <ActionButton
            icon="user"
            title={t('PORTAL__MANAGE_SESSION')}
            paddingHorizontal={16}
            onPress={() => void pushScreen({ screen: 'profile.portalSessions' })}
          />
        )}
        <InformationRow isLast text={`CodePush download: ${useCodePushStatusText() ?? 'N/D'}`} />
      </ScrollView>
      <CodePushUpdateModal visible={environment.isChanged} />
    </PvPageContent>
  );
}
