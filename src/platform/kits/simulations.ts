let areAllowed = false;

/** A build that talks to the local building plays the kits that it lacks; any other says that they are missing. */
export const allowSimulations = () => {
  areAllowed = true;
};
export const areSimulationsAllowed = () => areAllowed;
