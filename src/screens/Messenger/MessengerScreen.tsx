/*
 * Lists an occupant's conversations in the selected building and lets them start another. The
 * rights to write to managers and to occupants together decide whether the header and the empty
 * list offer that. Both buttons run the same `newConversation`, and a tap on a row opens its
 * conversation.
 */
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo, usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { ConversationList } from './components/ConversationList';
import { MessageItem } from './components/MessageItem';
import { renderWelcomeMessage } from './components/renderWelcomeMessage';
import { getPersonalView } from './conversationRows';
import { openConversation } from './openConversation';
import { chooseRecipients } from './startConversation';

/** An occupant's conversations in the selected building. */
export const MessengerScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId, condo } = useCondo();
  const mayWriteToManagers = usePermission('messenger.writeToManager');
  const mayWriteToOccupants = usePermission('messenger.writeToResident');
  // Either right is enough to offer the button; whether managers may be written to is passed on
  // separately to the choice of recipients.
  const mayWrite = mayWriteToManagers || mayWriteToOccupants;
  const newConversation = () => {
    // Recipients belong to a building, so without a selected one the press does nothing.
    if (condoId) void chooseRecipients(condoId, mayWriteToManagers);
  };
  // Without a right the entry is `false` instead of a button.
  usePictureButtons(setButtons, [
    mayWrite && { value: 'add', 'aria-label': t('CREATE_NEW_CONVERSATION'), onPress: newConversation },
  ]);
  return (
    <PvPageContent border>
      <ConversationList
        subscription="messenger-feed"
        condoId={condoId}
        watchPermissions={['messenger.writeToResident', 'messenger.writeToManager']}
        noDataButton={mayWrite ? { buttonText: t('CREATE_NEW_CONVERSATION'), onPress: newConversation } : undefined}
        renderConversation={(conversation, people) => (
          <MessageItem
            view={getPersonalView(conversation, people)}
            unread={conversation.unread}
            onPress={(texts) => openConversation(conversation, texts)}
          />
        )}
        renderFooter={(searchText) => renderWelcomeMessage(condo, 'Occupant', searchText)}
      />
    </PvPageContent>
  );
};
