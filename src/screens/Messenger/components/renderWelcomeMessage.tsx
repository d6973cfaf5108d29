import { matchesSearch } from '~/components/matchesSearch';
import { withLabel } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import type { CondoDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import type { ConversationTarget } from '../conversation';
import { CondoAvatar } from './CondoAvatar';
import { MessageItem } from './MessageItem';

/** The row of the building's greeting, which ends a list; a function, since a list without it may be empty. */
export const renderWelcomeMessage = (
  condo: CondoDocument | null | undefined,
  target: ConversationTarget,
  searchText = '',
) => {
  if (!condo) return null;
  const { _id: condoId, name = '' } = condo;
  if (![name, t('MESSENGER__WELCOME_MESSAGE')].some((text) => matchesSearch(text, searchText))) return null;
  return (
    <MessageItem
      isLast
      avatar={<CondoAvatar condo={condo} />}
      view={{
        isWelcome: true,
        condo,
        target,
        participants: [],
        subject: withLabel(t('DETAILS'), t('MESSENGER__WELCOME_DETAILS', { name })),
        lastMsgDate: Meteor.user.createdAt,
      }}
      onPress={(texts) =>
        pushScreen({ screen: 'messenger.conversation', ...texts, passProps: { condoId, isWelcome: true } })
      }
    />
  );
};
