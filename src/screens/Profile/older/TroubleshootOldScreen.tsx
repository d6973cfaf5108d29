/*
 * Runs the shared notification checks with a settings check of its own, once the push settings
 * have loaded. That check reads the user's stored record and has checkAppPnActive count the topics
 * that are on.
 */
import { Loaded } from '~/components/Loaded';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { Meteor, usePublication } from '~/server/meteor';
import type { Check } from '../troubleshooting/runChecks';
import { TroubleshootNotif } from '../troubleshooting/TroubleshootNotif';
import { checkAppPnActive } from './notificationTopics';

/** The same checks for the older settings, of which at least one has to be on. */
export default function TroubleshootOldScreen(chrome: Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>) {
  const condo = useCondo();
  const settings = usePublication('pushNotification');
  const checkSettings = (): Check => {
    // Read when the check runs, not during render, so a repeated check sees the record as it is
    // then. Without a record the result is an error.
    const stored = Meteor.collection('pushNotificationsId').findOne(Meteor.userId);
    const { pushNotification, active, total } = checkAppPnActive(stored, condo);
    // With 3 of 8 counted topics on, the info reads 3/8.
    return pushNotification ? { state: 'success', info: `${active}/${total}` } : { state: 'error' };
  };
  return (
    <Loaded from={settings}>
      <TroubleshootNotif {...chrome} checkSettings={checkSettings} />
    </Loaded>
  );
}
