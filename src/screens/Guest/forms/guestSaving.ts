import { updateQuery } from '~/components/PvGqlFeedList';
import type { NewGuestFragment } from '~/graphql';
import type { CreateGuestInput } from '~/graphql/generated/schema';
import { keepOthersChanges } from '~/server/othersChanges';
import { createSender } from '~/server/sendOnce';
import { t } from '~/translations';
import { changeGuest, createGuest, readGuestNow, searchGuests } from '../guestService';
import { type GuestValues, isGuestChanged, readGuest, writeGuest } from './guestValues';

const look = async (condoId: string, { firstname, lastname, email }: CreateGuestInput) => {
  const found = await searchGuests(condoId, `${firstname} ${lastname}`);
  return found.filter(
    (guest) => guest.firstname === firstname && guest.lastname === lastname && (guest.email ?? null) === email,
  );
};

/** Gives the function that saves what a form says of a guest: whoever comes back to the form changes the same one. */
export const createGuestSaver = (condoId: string, guest?: NewGuestFragment) => {
  let id = guest?._id;
  let saved = guest && readGuest(guest);
  const sendOnce = createSender<NewGuestFragment>();

  return async (values: GuestValues, avatarFileId?: string) => {
    if (id && saved && !isGuestChanged(values, saved)) return { id };
    const written = writeGuest(values, avatarFileId);
    if (id) {
      const read = () => readGuestNow(condoId, id ?? '');
      const merged = saved && (await keepOthersChanges({ opened: saved, edited: values, read, toValues: readGuest }));
      const data = merged ? writeGuest(merged, avatarFileId) : written;
      await changeGuest({ condoId, updateGuestNewId: id, data });
      saved &&= values;
      return { id, message: t('GUEST__SUCCESS_UPDATE_GUEST') };
    }
    let isSent = false;
    const made = await sendOnce({
      send: () => {
        isSent = true;
        return createGuest({ condoId, config: written });
      },
      look: () => look(condoId, written),
      known: () => [], // nobody is there twice
    });
    id = made._id;
    updateQuery('NewGuestList', { added: made });
    // The user may have corrected something since.
    if (!isSent) await changeGuest({ condoId, updateGuestNewId: id, data: written });
    return { id, message: t('GUEST__SUCCESS_CREATE_GUEST') };
  };
};
