import type { Residence } from '~/server/meteor/documents';

/** What an occupant allows in a building; somebody whom it doesn't know yet has refused nothing. */
export const readChoices = (residents: readonly Residence[] | undefined, condoId: string | null | undefined) => {
  const residence = residents?.find((one) => one.condoId === condoId);
  const isNew = Boolean(residents) && !residence;
  const { preferences } = residence ?? {};
  return {
    messagerie: isNew || preferences?.messagerie === true,
    trombi: isNew || (preferences !== undefined && preferences.trombi !== false),
    customEmailReengagment: isNew || Boolean(preferences?.customEmailReengagment),
  };
};
