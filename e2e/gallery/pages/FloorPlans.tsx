/*
 * Draws a floor plan with desks and one space, and shows the id of the chosen item in the case's
 * title. The page owns the chosen floor and item, and the plan reports changes back through
 * callbacks.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Canva, type PlanItem } from '~/components/FloorPlan';
import { Case } from './Case';

/**
 * Encoding matters because a bare "#", as in the colours, would end the data URI and start a
 * fragment. The viewBox matches the displaySize of 600 by 360 below.
 */
const walls = encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 360"><path fill="#fff" stroke="#3c4858" d="M10 10h580v340H10z"/></svg>',
);
const floors = [-1, 0, 1, 2].map((key) => ({
  key,
  image: `data:image/svg+xml,${walls}`,
  displaySize: { width: 600, height: 360 },
}));

const statuses = ['available', 'booked', 'closed', 'unavailable'];
/**
 * Lays out 4 rows of 9. Place 10 is in column 1 of row 1, so x is 55 + 60 = 115 and y is 40 + 50 =
 * 90; its status is statuses[2], 'closed'. Places 1, 9, 17, 25 and 33 get a user, and all of them
 * are 'booked'.
 */
const desks = Array.from({ length: 36 }, (_, place): PlanItem => {
  const status = statuses[place % 4];
  return {
    _id: `desk ${place}`,
    name: `Desk ${place + 1}`,
    floor: 0,
    status,
    userInfo: place % 8 === 1 ? { userFirstName: 'Amara', userLastName: 'Okafor' } : undefined,
    mapLocation: { x: 55 + 60 * (place % 9), y: 40 + 50 * Math.floor(place / 9), width: 50, height: 36, rotation: 0 },
  };
});
const spaces: PlanItem[] = [
  {
    _id: 'garden',
    type: 'space',
    name: 'Winter garden',
    floor: 0,
    mapLocation: {
      x: 300,
      y: 290,
      width: 400,
      height: 90,
      points: [
        { x: 100, y: 250 },
        { x: 500, y: 250 },
        { x: 420, y: 340 },
        { x: 180, y: 340 },
      ],
    },
  },
];

export const FloorPlans = () => {
  const [floor, setFloor] = useState<number>();
  const [selectedId, setSelectedId] = useState<string>();
  return (
    <Case name={`chosen: ${selectedId ?? 'nothing'}`}>
      <View style={{ height: 600, marginHorizontal: -16 }}>
        <Canva
          floors={floors}
          selectedFloorKey={floor}
          resources={desks}
          spaces={spaces}
          selectedId={selectedId}
          onSelect={setSelectedId}
          onFloorChange={setFloor}
        />
      </View>
    </Case>
  );
};
