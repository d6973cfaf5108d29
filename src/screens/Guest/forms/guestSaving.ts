import { updateQuery } from '~/components/PvGqlFeedList';
import {
  CreateGuestNewDocument,
  GetGuestListNewDocument,
  type NewGuestFragment,
  UpdateGuestNewDocument,
} from '~/graphql';
import type { CreateGuestInput } from '~/graphql/generated/schema';
import { ApolloClient } from '~/server/graphql';
import { t } from '~/translations';
import { type GuestValues, isGuestChanged, readGuest, writeGuest } from './guestValues';
import { isRefusal } from './isRefusal';

const create = async (condoId: string, config: CreateGuestInput) => {
  const variables = { condoId, config };
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateGuestNewDocument, variables });
  if (!data?.createGuestNew?._id) throw new Error('No guest was created');
  return data.createGuestNew;
};

const change = async (condoId: string, updateGuestNewId: string, data: CreateGuestInput) => {
  const variables = { updateGuestNewId, condoId, data };
  const answer = await ApolloClient.Client.mutate({ mutation: UpdateGuestNewDocument, variables });
  if (!answer.data?.updateGuestNew?._id) throw new Error('The guest was not changed');
};

/** The guest whom an attempt has made whose answer was lost. */
const find = async (condoId: string, { firstname, lastname, email }: CreateGuestInput) => {
  const { data } = await ApolloClient.Client.query({
    query: GetGuestListNewDocument,
    variables: { condoId, withCount: false, searchBy: { text: `${firstname} ${lastname}` } },
    fetchPolicy: 'no-cache',
  });
  const isMeant = (guest?: NewGuestFragment | null) =>
    guest?.firstname === firstname && guest.lastname === lastname && (guest.email ?? null) === email;
  return data?.list?.page?.items?.find(isMeant);
};

/** Gives the function that saves what a form says of a guest: whoever comes back to the form changes the same one. */
export const createGuestSaver = (condoId: string, guest?: NewGuestFragment) => {
  let id = guest?._id;
  let saved = guest && readGuest(guest);
  let mayExist = false;

  return async (values: GuestValues, avatarFileId?: string) => {
    if (id && saved && !isGuestChanged(values, saved)) return { id };
    const written = writeGuest(values, avatarFileId);
    if (id) {
      await change(condoId, id, written);
      saved &&= values;
      return { id, message: t('GUEST__SUCCESS_UPDATE_GUEST') };
    }
    const found = mayExist ? await find(condoId, written) : undefined;
    if (found) await change(condoId, found._id, written); // the user may have corrected something since
    try {
      const made = found ?? (await create(condoId, written));
      id = made._id;
      updateQuery('NewGuestList', { added: made });
    } catch (error) {
      mayExist ||= !isRefusal(error);
      throw error;
    }
    return { id, message: t('GUEST__SUCCESS_CREATE_GUEST') };
  };
};
