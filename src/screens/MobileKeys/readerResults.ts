/** What a phone with a key shows while it is held to a lock: names of a picture and of texts. */
interface ReaderMessage {
  imageMain: string;
  mainTitle: string;
  mainText?: string;
  /** Of a failure: the reader's code, or -1 for one that nobody knows. */
  codeError?: number;
}

interface ReaderEvent {
  /** Up to 4 the progress, above that a failure. */
  type: number;
  error?: number | string;
}

const opening = 'MOBILE_ACCESS_OPENING';

/** By the type of the event. */
export const successReaderDisp: readonly ReaderMessage[] = [
  { imageMain: 'accessKey', mainTitle: 'OPEN_DOOR', mainText: 'OPEN_DOOR_SUB' },
  { imageMain: 'keyLoad1', mainTitle: opening },
  { imageMain: 'keyLoad2', mainTitle: opening },
  { imageMain: 'keyLoad3', mainTitle: opening },
  { imageMain: 'keyValidFull', mainTitle: 'MOBILE_ACCESS_OPENED' },
];

const reasons = {
  16: 'MOBILE_ACCESS_IS_OVERRIDDEN',
  17: 'MOBILE_ACCESS_IS_OVERRIDDEN2',
  18: 'MOBILE_ACCESS_IS_NOT_VALID_YET',
  19: 'DetailedDidNotUnlockReasonWrongPIN',
  20: 'DetailedDidNotUnlockReasonCounterValueTooLow',
  21: 'DetailedDidNotUnlockReasonNotValidDueToAntiPassback',
  22: 'MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY',
  23: 'MOBILE_ACCESS_IS_CANCELLED',
  24: 'MOBILE_ACCESS_GROUP_IS_BLOCKED',
  25: 'DetailedDidNotUnlockReasonWrongPIN_v2',
  26: 'DetailedDidNotUnlockReasonCommandNotValidForThisLock',
  32: 'MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY2',
  33: 'DetailedDidNotUnlockReasonDoorUnitDeadBolted',
  34: 'DetailedDidNotUnlockReasonDoorUnitDeadBoltedGuest',
  35: 'DetailedDidNotUnlockReasonDoorUnitDeadBoltedFamily',
  36: 'MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED',
  37: 'MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED2',
  38: 'DetailedDidNotUnlockReasonNotValidDueToPrivacyStatus',
  39: 'DetailedDidNotUnlockReasonNotValidDueToPrivacyStatusSilent',
  40: 'DetailedDidNotUnlockReasonNotValidDueToPassageRevoked',
  43: 'DetailedDidNotUnlockReasonNotValidDueToDoNotDisturbStatus',
  53: 'MOBILE_ACCESS_BLOCKED_BECAUSE_OF_DOOR_BATTERY_LEVEL',
  261: 'MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_FACILITY',
  320: 'MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_ROOM',
  322: 'MOBILE_ACCESS_HAS_EXPIRED',
};

/** Why a reader doesn't open: gives the name of a code, and the code of a name. */
export const failedReader: Readonly<Record<string, string | number>> = {
  ...reasons,
  ...Object.fromEntries(Object.entries(reasons).map(([code, name]) => [name, Number(code)])),
};

const general: ReaderMessage = {
  imageMain: 'keyInvalid',
  mainTitle: 'MOBILE_ACCESS_OOPS',
  mainText: 'MOBILE_ACCESS_GLOBAL_ERROR',
};
const refused: ReaderMessage = {
  imageMain: 'keyInvalid',
  mainTitle: 'MOBILE_ACCESS_REFUSED',
  mainText: 'MOBILE_ACCESS_REFUSED_TEXT',
};
const invalid: ReaderMessage = {
  imageMain: 'keyInvalid',
  mainTitle: 'MOBILE_ACCESS_INVALID',
  mainText: 'MOBILE_ACCESS_INVALID_TEXT',
};
const battery: ReaderMessage = {
  imageMain: 'keyInvalid',
  mainTitle: 'MOBILE_ACCESS_OOPS',
  mainText: 'MOBILE_ACCESS_BATTERY_LOCK_TEXT',
};
/** The key was valid. */
const notLocked: ReaderMessage = {
  imageMain: 'keyValidFull',
  mainTitle: 'MOBILE_ACCESS_NOT_LOCKED',
  mainText: 'MOBILE_ACCESS_NOT_LOCKED_TEXT',
};

/** By the name of the reason; those without a message of their own show the general one. */
export const failedReaderContent: Readonly<Record<string, ReaderMessage | undefined>> = {
  MOBILE_ACCESS_GROUP_IS_BLOCKED: refused,
  MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_ROOM: refused,
  MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_FACILITY: refused,
  MOBILE_ACCESS_IS_OVERRIDDEN: invalid,
  MOBILE_ACCESS_IS_OVERRIDDEN2: invalid,
  MOBILE_ACCESS_IS_NOT_VALID_YET: invalid,
  MOBILE_ACCESS_HAS_EXPIRED: invalid,
  MOBILE_ACCESS_IS_CANCELLED: invalid,
  MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY: invalid,
  MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY2: invalid,
  MOBILE_ACCESS_BLOCKED_BECAUSE_OF_DOOR_BATTERY_LEVEL: battery,
  MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED: notLocked,
  MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED2: notLocked,
  MOBILE_ACCESS_GLOBAL_ERROR: general,
};

/** The name and the code of a reader's error, which may be a text. */
export const getErrorDisconnectReaderMessage = (error: number | string = '') => {
  const code = Number.parseInt(`${error}`, 10);
  const name = failedReader[code];
  return typeof name === 'string' ? { name, code } : { name: 'MOBILE_ACCESS_GLOBAL_ERROR', code: -1 };
};

export const getReaderMessage = ({ type, error }: ReaderEvent): ReaderMessage | undefined => {
  if (type <= 4) return successReaderDisp[type];
  const { name, code } = getErrorDisconnectReaderMessage(error);
  return { ...(failedReaderContent[name] ?? general), codeError: code };
};
