import { bytesToHex } from '@noble/hashes/utils.js';
import { type PackIdEvent, PackIdEventStatus } from '~/platform/kits/packId';

/** What the kit has told of the reader of a zone. */
export interface ZoneSignal {
  /** From 0 to 5. */
  signalLevel: number;
  buttonInRange: boolean;
  contactlessId?: string;
  /** As the kit writes the zone. */
  sdkZoneId?: string;
}
/** By the zone's id in lower-case hexadecimal. */
export type ZoneSignals = Readonly<Record<string, ZoneSignal | undefined>>;

const silence: ZoneSignal = { signalLevel: 0, buttonInRange: false };

/** The kit of iOS writes zones in base64; the server and Android in hexadecimal, in either case. */
const readZone = (zoneId: string, isBase64: boolean) => {
  if (!isBase64) return zoneId.toLowerCase();
  return bytesToHex(Uint8Array.from(atob(zoneId), (character) => character.charCodeAt(0)));
};

export const getSignal = (signals: ZoneSignals, zoneId?: string | null) =>
  (zoneId && signals[zoneId.toLowerCase()]) || silence;

export const applyEvent = (
  signals: ZoneSignals,
  { status, data: { zoneId, rssiLevel = 0, contactlessId } = {} }: PackIdEvent,
  isBase64: boolean,
): ZoneSignals => {
  if (status !== PackIdEventStatus.SIGNAL_LEVEL_CHANGED && status !== PackIdEventStatus.BUTTON_IN_RANGE) return signals;
  const zone = zoneId ? readZone(zoneId, isBase64) : '0';
  const before = signals[zone] ?? silence;
  if (status === PackIdEventStatus.BUTTON_IN_RANGE) return { ...signals, [zone]: { ...before, buttonInRange: true } };
  return {
    ...signals,
    [zone]: {
      signalLevel: rssiLevel,
      buttonInRange: rssiLevel >= 1,
      contactlessId: contactlessId ?? before.contactlessId,
      sdkZoneId: zoneId ?? before.sdkZoneId,
    },
  };
};

/** Leaves of each run of letters and digits the first four and the last four. */
export const maskValue = (value: string) => value.replace(/(?<=\w{4})\w(?=\w{4})/g, '*');

const nfc = { icon: 'nfc', name: 'NFC' };
const bluetooth = { icon: 'bluetooth', name: 'Bluetooth' };
const ways: Readonly<Record<string, readonly (typeof nfc)[]>> = {
  NFC: [nfc],
  BLE: [bluetooth],
  NFC_OR_BLE: [nfc, bluetooth],
  NFC_AND_BLE: [nfc, bluetooth],
};
/** By what a badge reaches its reader. Those of iOS have only Bluetooth for it. */
export const getWays = (type: string | null, isIos: boolean) => (isIos ? [bluetooth] : (ways[type ?? ''] ?? []));
