import { condoVar } from '~/server/graphql/condoVar';
import { Meteor, untilConnected } from '~/server/meteor';
import { Condo } from './Condo';
import { getSelectedCondoId, selectCondo } from './selection';

/** Where the user's next session begins. */
export const saveLastCondo = (condoId: string | null) => Meteor.call('updateLastKnownCondo', condoId);

const settlingTime = 400;
let telling: ReturnType<typeof setTimeout> | undefined;

/** Lets the server know the user's last building, once the user has settled on one. */
const tellServer = (condoId: string | null) => {
  clearTimeout(telling);
  telling = setTimeout(async () => {
    await untilConnected();
    if (condoId !== getSelectedCondoId()) return; // the user has gone on, or signed out
    saveLastCondo(condoId).catch(() => undefined); // the next change tells it anyway
  }, settlingTime);
};

/** Selects a building, or with null all the user's buildings, for the whole application. */
export const changeToCondo = (condoId: string | null, force = false) => {
  if (selectCondo(condoId, force)) tellServer(condoId);
  const condo = Condo.get();
  condoVar(condo);
  return condo;
};
