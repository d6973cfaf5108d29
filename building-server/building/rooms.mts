import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';

/** A room whose light, air, blinds and fans can be set. */
export interface ControlledRoom extends Row {
  condoId: string;
  label: string;
  /** Its devices take the codes of a remote control, not values. */
  isStibil: boolean;
}
const labels = ['Barge', 'Lighthouse', 'Quiet room'];

export const controlledRooms = table<ControlledRoom>((building) =>
  condosWith(building, 'schneiderApi').flatMap((condoId) =>
    labels.map((label, place) => ({
      _id: idOf(`controlled ${label} ${condoId}`),
      condoId,
      label,
      isStibil: place === 2,
    })),
  ),
);

/** One thing that a device measures, or that can be set on it. */
export interface ControlPoint extends Row {
  roomId: string;
  /** What kind of device it belongs to. */
  device: string;
  type: string;
  value: string;
}

const points: [device: string, type: string, value: string, code?: string][] = [
  ['lighting', 'lighting_command', '1', 'L_ON'],
  ['lighting', 'lighting_lum_setpoint', '75'],
  ['ac', 'ac_temp_setpoint', '21', 'AC_UP'],
  ['blind', 'blind_position_setpoint', '40', 'BS_STOP'],
  ['blind', 'blind_angle_setpoint', '0'],
  ['fan', 'fan_command', '0', 'AC_AUTO'],
];

const createPoints = (building: Building): ControlPoint[] =>
  building.list(controlledRooms).flatMap(({ _id: roomId, isStibil }) =>
    points
      .filter(([, , , code]) => !isStibil || code)
      .map(([device, type, value, code = '']) => ({
        _id: idOf(`${type} ${roomId}`),
        roomId,
        device,
        type,
        value: isStibil ? code : value,
      })),
  );
export const controlPoints = table(createPoints);
