import type { ScSpaceDeviceFragment } from '~/graphql';

/** What the phone can set in a space, by the kind of device. */
export const deviceKinds = {
  blind: { measurement: 'blind_position_setpoint', label: 'BLINDS', icon: 'blinds' },
  ac: { measurement: 'ac_temp_setpoint', label: 'TEMP', icon: 'temp' },
  lighting: { measurement: 'lighting_command', label: 'LIGHT', icon: 'light' },
  fan: { measurement: 'fan_command', label: 'FAN', icon: 'fan' },
} as const;
export type DeviceKind = keyof typeof deviceKinds;

export const findMeasurement = ({ measurements }: Pick<ScSpaceDeviceFragment, 'measurements'>, type: string) =>
  measurements?.find((measurement) => measurement.type === type);

/** The devices that have a page, and whether they are set by the codes of a remote control. */
export const listPages = (devices: readonly ScSpaceDeviceFragment[]) =>
  devices.flatMap((device) => {
    const kind = device.ontologyType as DeviceKind;
    if (!Object.hasOwn(deviceKinds, kind)) return [];
    return [{ device, kind, takesCodes: Boolean(findMeasurement(device, deviceKinds[kind].measurement)?.isStibil) }];
  });

/** Values arrive as texts. */
export const toNumber = (value: string) => Number.parseInt(value, 10) || 0;

interface AirSettings {
  range: readonly number[] | null;
}
/** Whether the temperature can go down or up from there. */
export const getAirSteps = (value: string, settings?: AirSettings | null) => {
  const [lowest = 0, highest = 30] = settings?.range ?? [];
  const degrees = toNumber(value);
  return { canLower: degrees > lowest, canRaise: degrees < highest };
};

/** There is a picture for every ten percent. */
export const getBlindPicture = (position: string) => {
  const nearest = Math.round(toNumber(position) / 10) * 10;
  return `blind_${Math.min(Math.max(nearest, 0), 100)}`;
};

/** A blind that was stopped stays as it was shown before. */
export const getMovedBlindPicture = (command: string, former?: string) => {
  if (command === 'BS_UP') return 'blind_0';
  if (command === 'BS_DW') return 'blind_100';
  return (command === 'BS_STOP' && former) || 'blind_50';
};
