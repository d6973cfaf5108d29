/*
 * Lists the push topics that are offered in the selected building and hands them with their stored
 * values to TopicSwitches, which draws and turns them.
 */
import type { ScreenProps } from '~/navigation/types';
import { notificationService } from '../notificationService';
import { getAccess, getPushTopics } from './notificationTopics';
import { TopicSwitches } from './TopicSwitches';
import { useStoredNotifications } from './useStoredNotifications';

/** Which notifications come to the phone. */
const PushNotification = ({ componentId }: Pick<ScreenProps, 'componentId'>) => {
  const stored = useStoredNotifications();
  const { isManager, condo, pushDocument } = stored;
  const condoId = condo.id ?? '';
  // Flags are kept per building, so the same topic can be on in one and off in another.
  const flags = pushDocument?.notification?.[condoId];
  const topics = getPushTopics(isManager, getAccess(condoId)).filter(({ isOffered }) => isOffered);
  // A flag that was never stored shows as on; only a stored false turns the switch off.
  return (
    <TopicSwitches
      componentId={componentId}
      stored={stored}
      topics={topics.map((topic) => ({ ...topic, value: flags?.[topic.flag] ?? true }))}
      onTurn={(flag, value) => notificationService.togglePush(flag, condoId, value)}
    />
  );
};
export default PushNotification;
