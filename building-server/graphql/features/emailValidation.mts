/*
 * Confirms an e-mail address by marking the validation letter with the given id as used, so a
 * second call with the same id is refused.
 */
import { letters } from '../../building/letters.mts';
import { refusal } from '../caller.mts';
import { type Feature, openAnswer } from '../feature.mts';

const feature: Feature = {
  validateEmail: openAnswer(({ tokenId }: { tokenId: string }, { building }) => {
    const letter = building.get(letters, tokenId);
    if (letter?.kind !== 'validation') throw refusal('token_not_found');
    if (letter.isUsed) throw refusal('user_already_confirmed');
    building.update(letters, tokenId, { isUsed: true });
    return true;
  }),
};
export default feature;
