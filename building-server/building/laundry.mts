import { type Building, once, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { feedbacks } from './feedback.mts';
import { idOf } from './ids.mts';
import { notify } from './notifications.mts';

/** What runs some machines of a building; its id is the serial. */
interface LaundryCentral extends Row {
  condoId: string;
  name: string;
  desc?: string;
  opening: string;
  location: string;
}

export interface LaundryMachineRow extends Row {
  condoId: string;
  central: string;
  type: string;
  price: number;
  number: number;
  /** In minutes. */
  cycle: number;
  isBroken?: boolean;
  /** When its cycle ends; nothing while it is free. */
  busyUntil: number | null;
}

/** Somebody who wants to be told once a machine is free: this one, or any of the type in its central. */
interface LaundryRequest extends Row {
  userId: string;
  condoId: string;
  central: string;
  type: string;
  machineId?: string;
}
export const laundryRequests = table<LaundryRequest>();

const lyon = idOf('Quai Lumière');
const serialOf = (condoId: string, place: number) => idOf(`laundry ${condoId} ${place}`);

export const laundryCentrals = table<LaundryCentral>((building) =>
  condosWith(building, 'laundryRoom').flatMap((condoId) => {
    if (condoId !== lyon) {
      return [
        {
          _id: serialOf(condoId, 0),
          condoId,
          name: 'Basement',
          desc: 'Please take your laundry out when the machine has stopped.',
          opening: '06:00 - 22:00',
          location: 'Basement, beside the bicycles',
        },
      ];
    }
    return [
      {
        _id: serialOf(condoId, 0),
        condoId,
        name: 'Aile Saône',
        desc: 'Merci de vider les machines dès la fin du cycle.',
        opening: '7h - 22h',
        location: 'Sous-sol, à côté du local à vélos',
      },
      { _id: serialOf(condoId, 1), condoId, name: 'Aile Rhône', opening: '8h - 20h', location: 'Rez-de-jardin' },
    ];
  }),
);

const minute = 60_000;
const kinds = {
  small: { type: 'Washer 8 kg', price: 3.5, cycle: 40 },
  large: { type: 'Washer 14 kg', price: 5, cycle: 55 },
  dryer: { type: 'Dryer', price: 2, cycle: 30 },
} as const;
type Kind = keyof typeof kinds;

/** In minutes from the start, when the present cycle of each ends; 0 for a free machine. */
const rooms: [kind: Kind, busyFor: number][][] = [
  [
    ['small', 0],
    ['small', 24],
    ['large', 71],
    ['dryer', 0],
    ['dryer', 12],
  ],
  [
    ['small', 33],
    ['dryer', 0],
  ],
];

export const laundryMachines = table<LaundryMachineRow>((building) =>
  building.list(laundryCentrals).flatMap(({ _id: central, condoId }) =>
    (rooms[central === serialOf(condoId, 1) ? 1 : 0] ?? []).map(([kind, busyFor], index) => ({
      _id: idOf(`machine ${central} ${index}`),
      condoId,
      central,
      ...kinds[kind],
      number: index + 1,
      isBroken: index === 3,
      busyUntil: busyFor ? Date.now() + busyFor * minute : null,
    })),
  ),
);

const tellFree = (building: Building, { _id, condoId, central, type, number }: LaundryMachineRow) => {
  const isWaitedFor = (request: LaundryRequest) =>
    request.central === central && (request.machineId ? request.machineId === _id : request.type === type);
  const waiting = building.list(laundryRequests).filter(isWaitedFor);
  for (const request of waiting) building.remove(laundryRequests, request._id);
  const userIds = [...new Set(waiting.map(({ userId }) => userId))];
  if (userIds.length > 0)
    notify({ building }, userIds, { type: 'laundry', condoId }, `${type}, no. ${number}, is free`);
};

/** How long a machine rests between two cycles. */
const pause = 8 * minute;

const runMachine = (building: Building, machineId: string) => {
  const machine = building.get(laundryMachines, machineId);
  if (!machine || machine.isBroken) return;
  const next = () => {
    if (building.get(laundryMachines, machineId) !== machine) return; // it was made to end sooner
    const isDone = machine.busyUntil !== null;
    const after = { ...machine, busyUntil: isDone ? null : Date.now() + machine.cycle * minute };
    building.put(laundryMachines, after);
    if (isDone) tellFree(building, after);
    runMachine(building, machineId);
  };
  setTimeout(next, machine.busyUntil ? machine.busyUntil - Date.now() : pause).unref();
};

/** Soon after somebody has come to the laundry room, a machine ends. */
const firstEnd = 50_000;
/** Who asks to be told of it waits no longer than this. */
const longestWait = 10_000;

export const endSoon = (building: Building, machine: LaundryMachineRow) => {
  if (!machine.busyUntil) return;
  building.put(laundryMachines, { ...machine, busyUntil: Math.min(machine.busyUntil, Date.now() + longestWait) });
  runMachine(building, machine._id);
};

/** From the first visitor on the machines run by the clock. */
export const startLaundry = once((building) => {
  const firstOfCentral = new Set<string>();
  for (const machine of building.list(laundryMachines)) {
    const isFirst = machine.busyUntil !== null && !firstOfCentral.has(machine.central);
    if (isFirst) {
      firstOfCentral.add(machine.central);
      building.put(laundryMachines, { ...machine, busyUntil: Date.now() + firstEnd });
    }
    runMachine(building, machine._id);
  }
});

/** One who has known the laundry room of Lyon for a while. */
feedbacks.bring(() => [
  {
    _id: idOf('first time in the laundry'),
    userId: idOf('traveller@brightlane.test'),
    condoId: lyon,
    module: 'laundryRoom',
    containerId: 'FirstTimeLaundryRoom',
    rating: -1,
    feedback: '',
    ratedAt: Date.now() - 9 * 24 * 60 * minute,
  },
]);
