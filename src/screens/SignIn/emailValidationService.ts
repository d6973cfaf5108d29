import { ValidateEmailDocument } from '~/graphql';
import { ApolloClient, handleApolloError } from '~/server/graphql';
import { sendChange } from '~/server/sendOnce';
import { t } from '~/translations';

/** Whether the address that the token went to is valid now. After a lost answer it may turn out to be so already. */
export const validateEmail = (tokenId: string) => {
  let isRepeated = false;
  return sendChange(async () => {
    try {
      const { data } = await ApolloClient.Client.query({
        query: ValidateEmailDocument,
        variables: { tokenId },
        fetchPolicy: 'network-only',
      });
      return Boolean(data?.validateEmail);
    } catch (error) {
      if (isRepeated && handleApolloError(error) === t('AUTH__VALIDATION_USER_ALREADY_CONFIRMED')) return true;
      isRepeated = true;
      throw error;
    }
  });
};
