import { useToggleEmailNotificationsMutation } from '~/graphql';
import type { EmailNotificationModulesEnum } from '~/graphql/generated/schema';
import type { ScreenProps } from '~/navigation/types';
import { getAccess, getMailTopics } from './notificationTopics';
import { TopicSwitches } from './TopicSwitches';
import { useStoredNotifications } from './useStoredNotifications';

/** Which notifications come by mail. */
const MailNotification = ({ componentId }: Pick<ScreenProps, 'componentId'>) => {
  const stored = useStoredNotifications();
  const { isManager, condo, mailFlags } = stored;
  const condoId = condo.id ?? '';
  const [toggle] = useToggleEmailNotificationsMutation();
  const topics = getMailTopics(isManager, getAccess(condoId)).filter(({ isOffered }) => mailFlags && isOffered);
  return (
    <TopicSwitches
      componentId={componentId}
      stored={stored}
      topics={topics.map(({ flag, text }) => ({
        flag,
        title: `RECEIVE_NOTIF_${text}`,
        description: `RECEIVE_NOTIF_${text}_DETAILS`,
        value: mailFlags?.[flag] ?? false,
      }))}
      onTurn={(flag, value) =>
        toggle({ variables: { condoId, notification: flag as EmailNotificationModulesEnum, value } })
      }
    />
  );
};
export default MailNotification;
