import { useEffect, useState } from 'react';
import { checkUserHasRight, isModuleAvailable, useCondo, useUser } from '~/core/buildings';
import { useRawCollection } from '~/server/meteor';
import { chooseHome } from './homeRules';

/** In milliseconds. A building may have no rights or no modules to send. */
const longestWait = 1000;

/** Whether the building is here with its rights and its modules: before that, another home would flash by. */
const useIsCondoKnown = () => {
  const { id, condoRawData } = useCondo();
  const here = [condoRawData, useRawCollection('sessionRoles'), useRawCollection('availableModules')];
  const isComplete = id === null || (id !== undefined && here.every((collection) => Object.hasOwn(collection, id)));
  const [givenUp, setGivenUp] = useState<string>();
  useEffect(() => {
    if (isComplete || !id) return;
    const timer = setTimeout(() => setGivenUp(id), longestWait);
    return () => clearTimeout(timer);
  }, [id, isComplete]);
  return isComplete || (id !== undefined && givenUp === id);
};

/** The home of the selected building, or nothing while that isn't known. */
export const useHome = () => {
  const isKnown = useIsCondoKnown();
  const { id } = useCondo();
  const { _id: userId, role } = useUser();
  if (!isKnown) return undefined;
  return chooseHome({
    role,
    seesPosts: isModuleAvailable('kesu', id) && checkUserHasRight('kesu.see', userId, id),
    seesBuilding: checkUserHasRight('view.buildingView', userId, id),
  });
};
