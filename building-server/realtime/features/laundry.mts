/*
 * Shows laundry rooms and their machines, and keeps who waits for one. Methods list the centrals
 * and store requests; publications give the room settings, the state of the machines and the
 * caller's own requests. All of them ask for the right to see the laundry room, by refusing or by
 * leaving buildings out.
 */
import { newId } from '../../building/ids.mts';
import {
  endSoon,
  type LaundryMachineRow,
  laundryCentrals,
  laundryMachines,
  laundryRequests,
  startLaundry,
} from '../../building/laundry.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/**
 * Broken goes before busy: a broken machine that still has a busyUntil reads as unavailable.
 */
const statusOf = ({ isBroken, busyUntil }: LaundryMachineRow) => {
  if (isBroken) return { text: 'unavailable', tag: 'tag-grey' };
  return busyUntil ? { text: 'occupied', tag: 'tag-red' } : { text: 'available', tag: 'tag-blue' };
};

/**
 * The remaining time is in milliseconds and stops at 0. A machine whose busyUntil passed five
 * seconds ago gives 0, yet reads as occupied until busyUntil is cleared.
 */
const describe = (machine: LaundryMachineRow) => ({
  _id: machine._id,
  central: machine.central,
  type_name: machine.type,
  price: machine.price,
  machine_number: machine.number,
  remaining_time: machine.busyUntil ? Math.max(machine.busyUntil - Date.now(), 0) : 0,
  status: statusOf(machine),
});

/** Keeps that the caller waits for a machine, or for any of a type. */
const register = (caller: Caller, condoId: string, central: string, type: string, machineId?: string) => {
  const { building, user } = caller;
  checkRight(caller, condoId, 'laundryRoom.see');
  // Without a machineId each machine is compared with its own id, so the first of that type in the
  // central will do.
  const isThere = ({ _id, ...machine }: LaundryMachineRow) =>
    machine.condoId === condoId && machine.central === central && machine.type === type && _id === (machineId ?? _id);
  const machine = building.find(laundryMachines, isThere);
  if (!machine) throw new ServerError(404, 'No such machine');
  // Put after the machine was found, so no request waits for one that isn't there. An undefined
  // machineId marks a request for any machine of the type.
  building.put(laundryRequests, { _id: newId(), userId: user._id, condoId, central, type, machineId });
  endSoon(building, machine);
};

const feature: Feature = {
  methods: {
    getListOfCentral: method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'laundryRoom.see');
      return caller.building
        .list(laundryCentrals)
        .filter((central) => central.condoId === condoId)
        .map(({ _id }) => _id);
    }),
    laundryRegisterUser: method([text, text, text, text], (caller, condoId, central, machineId, type) =>
      register(caller, condoId, central, type, machineId),
    ),
    laundryRegisterUserAll: method([text, text, text], (caller, condoId, central, type) =>
      register(caller, condoId, central, type),
    ),
  },
  publications: {
    getLaundrySetting: publication([], (caller) => {
      // No building is named here, so those without the right are left out instead of causing a
      // refusal.
      const centrals = caller.building
        .list(laundryCentrals)
        .filter(({ condoId }) => hasRight(caller, condoId, 'laundryRoom.see'));
      return {
        laundryRoomSettings: centrals.map(({ _id, desc, opening, location }) => ({ _id, desc, opening, location })),
        laundryRoomInfo: centrals.map(({ _id, name }) => ({ _id, name })),
      };
    }),
    getLaundry: publication([text, text], (caller, condoId, serial) => {
      const { building, user } = caller;
      checkRight(caller, condoId, 'laundryRoom.see');
      // Comes before the machines are read, so that the answer is built from the laundry once
      // started.
      startLaundry(building);
      // Requests are narrowed to the caller's own, and each names either its machine or, when it
      // waits for any, the type.
      return {
        laundryRoom: building
          .list(laundryMachines)
          .filter((machine) => machine.condoId === condoId && machine.central === serial)
          .map(describe),
        laundryRegister: building
          .list(laundryRequests)
          .filter(({ userId, central }) => userId === user._id && central === serial)
          .map(({ _id, machineId, type }) => (machineId ? { _id, machine: machineId } : { _id, type })),
      };
    }),
  },
};
export default feature;
