/*
 * Shows a floor plan without resources or spaces, on which the user can switch floors, or a notice
 * when the building has no floors.
 */
import { useMemo, useState } from 'react';
import { Canva } from '~/components/FloorPlan';
import { PvEmptyData } from '~/components/PvEmptyData';
import { getCondoFloorEntities, useCondo } from '~/core/buildings';

/** The plan of the floor on which a locker bank stands. */
const VecosMap = ({ floor }: { floor: number }) => {
  // The prop only sets the floor shown at first; after that the user's own switching decides.
  const [selectedFloorKey, setSelectedFloorKey] = useState(floor);
  const { floors: plans } = useCondo();
  const floors = useMemo(() => getCondoFloorEntities(plans), [plans]);
  if (floors.length === 0) {
    return <PvEmptyData title="Not found" subtitle="Make sure to associate this locker to it's floor" />;
  }
  return (
    <Canva
      floors={floors}
      selectedFloorKey={selectedFloorKey}
      resources={[]}
      spaces={[]}
      onSelect={() => undefined}
      onFloorChange={setSelectedFloorKey}
    />
  );
};
export default VecosMap;
