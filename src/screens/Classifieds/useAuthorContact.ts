import { useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { findConversation } from '~/server/messengerService';
import type { UserDocument } from '~/server/meteor/documents';
import type { ClassifiedAd } from './classifiedsService';

/** Opens the conversation that the user has with the author of an ad, or begins one. */
export const useAuthorContact = ({ condoId, createdBy }: ClassifiedAd, author?: UserDocument) => {
  const { isBusy: isSearching, attempt } = useAttempt();
  const asManager = [useUser().role, author?.role].includes('manager');
  const goToConversation = () =>
    attempt(async () => {
      const passProps = await findConversation([createdBy], condoId, asManager);
      await pushScreen({ screen: 'messenger.conversation', passProps });
    }, tellFailure);
  return { isSearching, goToConversation };
};
