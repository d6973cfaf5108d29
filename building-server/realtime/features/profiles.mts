import { cleanAddress, findByAddress, users } from '../../building/people.mts';
import { hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { optional, text } from '../shapes.mts';

/** Everybody edits their own profile, and those with the right those of their buildings. */
const findEditable = (caller: Caller, userId: string) => {
  const { building, user } = caller;
  const edited = building.get(users, userId);
  const canEdit = (condoId: string) => hasRight(caller, condoId, 'trombi.edit');
  if (!edited || (userId !== user._id && !edited.condos.some(canEdit))) throw new ServerError(403, 'Not allowed');
  return edited;
};

const feature: Feature = {
  methods: {
    updateUserProfile: method(
      [text, optional(text), optional(text), optional(text), optional(text), text],
      (caller, address, tel, telCode, tel2, tel2Code, userId) => {
        const { building } = caller;
        const { profile } = findEditable(caller, userId);
        const owner = findByAddress(building, address);
        if (owner && owner._id !== userId) throw new ServerError(403, 'Email already exists.');
        building.update(users, userId, {
          emails: [{ address: cleanAddress(address) }],
          profile: {
            ...profile,
            tel: tel ?? '',
            telCode: telCode ?? '',
            tel2: tel2 ?? '',
            tel2Code: tel2Code ?? '',
          },
        });
      },
    ),
  },
};
export default feature;
