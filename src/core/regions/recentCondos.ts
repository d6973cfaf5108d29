import { Condo } from '~/core/buildings';
import { isText, readList } from '~/core/storage';
import { deviceStorage } from '~/platform/storage';
import { regionList } from './regionList';

const keyOf = (region: string) => `meteor.${region}.recentCondos`;
const read = () => readList(keyOf(regionList.selectedRegionId), isText);
const write = (condoIds: string[]) =>
  deviceStorage
    .setItem(keyOf(regionList.selectedRegionId), JSON.stringify(condoIds))
    .catch((error) => console.warn('The recent buildings were not kept', error));

/** The buildings chosen last in the region in use, the latest first. */
export const getRecentCondos = async () => {
  const stored = await read();
  if (stored) return stored;
  const selected = Condo.getSelectedCondoId();
  const condoIds = selected ? [selected] : [];
  await write(condoIds);
  return condoIds;
};

export const saveRecentCondo = async (condoId: string) => {
  if (condoId) await write([...new Set([condoId, ...((await read()) ?? [])])]);
};

/** Forgets those of every region. */
export const cleanRecentCondos = () =>
  deviceStorage.multiRemove(
    [regionList.selectedRegionId, ...regionList.availableRegions.map(({ id }) => id)].map(keyOf),
  );
