import { getSelectedCondoId } from '~/core/buildings';
import { useAddLikeMutation } from '~/graphql';
import type { LikeableModules, LikeType } from '~/graphql/generated/schema';

/** Sends the user's reaction, or takes it back; answers whether the server took it. */
export const useReaction = (module: LikeableModules, postId?: string) => {
  const [mutate] = useAddLikeMutation();
  return async (type: LikeType, value: boolean) => {
    if (!postId) return false;
    try {
      await mutate({ variables: { module, postId, type, value, condoId: getSelectedCondoId() } });
      return true;
    } catch {
      return false; // the reactions stay as they were, and the client has logged why
    }
  };
};
