import { findByAddress, users } from '../../building/people.mts';
import { rightsIn } from '../../building/roles.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { optional, text } from '../shapes.mts';

/** Everybody edits their own profile, and those with the right those of their buildings. */
const findEditable = ({ building, user }: Caller, userId: string) => {
  const edited = building.get(users, userId);
  const canEdit = (condoId: string) => rightsIn(building, user._id, condoId).includes('trombi.edit');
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
          emails: [{ address: address.trim().toLowerCase() }],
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
