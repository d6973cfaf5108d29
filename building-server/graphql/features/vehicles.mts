/*
 * Keeps the vehicles that a person parks with. Every handler starts from ownVehicles, so a vehicle
 * of somebody else can be neither seen nor changed. The first vehicle becomes the default, and
 * making another one the default takes the mark from the rest.
 */
import { newId } from '../../building/ids.mts';
import { type Vehicle, vehicles } from '../../building/parking.mts';
import { type Caller, refusal } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';

/**
 * The owner is left out of the answer, and the id goes by another name there.
 */
const describe = ({ _id, userId, ...vehicle }: Vehicle) => ({ id: _id, ...vehicle });

const ownVehicles = ({ building, user }: Caller) => building.list(vehicles).filter(({ userId }) => userId === user._id);

/**
 * Somebody else's vehicle gives the same refusal as one that doesn't exist.
 */
const findVehicle = (caller: Caller, vehicleId: string) => {
  const vehicle = ownVehicles(caller).find(({ _id }) => _id === vehicleId);
  if (!vehicle) throw refusal('NOT_FOUND', 'No such vehicle');
  return vehicle;
};

/**
 * One shape serves creating, updating and deleting; each handler reads only the fields it needs.
 */
interface Given {
  condoId: string;
  vehicleId: string;
  vehiclePlate: string;
  fuelSource?: string | null;
  commuteOption?: string | null;
  details?: string | null;
  default_vehicle?: boolean | null;
}

const feature: Feature = {
  getParkingVehicles: answerWith('parking.see', (_: { condoId: string }, caller) => ownVehicles(caller).map(describe)),
  createParkingVehicle: answerWith('parking.see', (given: Given, caller) => {
    const { vehiclePlate: plate, fuelSource, commuteOption: type, details } = given;
    const own = ownVehicles(caller);
    // Plates are compared exactly as typed and only among the caller's own, so two people may
    // register the same one.
    if (own.some((vehicle) => vehicle.plate === plate)) throw refusal('PARKING__VEHICLE_ALREADY_EXISTS');
    const vehicle = { _id: newId(), userId: caller.user._id, plate, fuelSource, type, details, default: !own.length };
    return describe(caller.building.put(vehicles, vehicle));
  }),
  updateParkingVehicle: answerWith('parking.see', (given: Given, caller) => {
    const { building } = caller;
    const before = findVehicle(caller, given.vehicleId);
    // Only fields left out keep their old values; null overwrites them. The plate isn't read here
    // and stays as it was.
    const { fuelSource = before.fuelSource, commuteOption: type = before.type, details = before.details } = given;
    const isNewDefault = given.default_vehicle && !before.default;
    // The mark is cleared everywhere, this vehicle included, before the put below sets it again
    // here. A false default_vehicle doesn't take the mark away.
    if (isNewDefault) for (const { _id } of ownVehicles(caller)) building.update(vehicles, _id, { default: false });
    return describe(
      building.put(vehicles, { ...before, fuelSource, type, details, default: isNewDefault || before.default }),
    );
  }),
  deleteParkingVehicle: answerWith('parking.see', ({ vehicleId }: Given, caller) => {
    const vehicle = findVehicle(caller, vehicleId);
    // The vehicle was read beforehand, so it can still be described once removed.
    caller.building.remove(vehicles, vehicleId);
    return describe(vehicle);
  }),
};
export default feature;
