import { updateQuery } from '~/components/PvGqlFeedList';
import { createMerger } from '~/core/values/merge';
import type { NewGuestFragment } from '~/graphql';
import type { CreateGuestInput } from '~/graphql/generated/schema';
import { readNow } from '~/server/othersChanges';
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
  /** What is saved of a known guest, while that is certain. One whom the form has made is sent each time. */
  let saved = guest && readGuest(guest);
  let merge = createMerger(readGuest(guest));
  const sendOnce = createSender<NewGuestFragment>();

  const change = async (guestId: string, values: GuestValues) => {
    const stored = await readNow(() => readGuestNow(condoId, guestId));
    const data = writeGuest(merge(values, stored && readGuest(stored)));
    await changeGuest({ condoId, updateGuestNewId: guestId, data });
    return guestId;
  };
  const create = async (values: GuestValues) => {
    const config = writeGuest(merge(values));
    let isSent = false;
    const made = await sendOnce({
      send: () => {
        isSent = true;
        return createGuest({ condoId, config });
      },
      look: () => look(condoId, config),
      known: () => [], // nobody is there twice
    });
    id = made._id;
    updateQuery('NewGuestList', { added: made });
    return isSent ? id : change(id, values); // the user may have corrected something since
  };

  return async (values: GuestValues) => {
    if (id && saved && !isGuestChanged(values, saved)) return { id };
    const message = t(id ? 'GUEST__SUCCESS_UPDATE_GUEST' : 'GUEST__SUCCESS_CREATE_GUEST');
    saved = undefined;
    const guestId = await (id ? change(id, values) : create(values));
    saved = guest && values;
    merge = createMerger(values);
    return { id: guestId, message };
  };
};
