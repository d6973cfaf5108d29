import { numbered } from '~/platform/kits';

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

/** Why a reader doesn't open: gives the code of a name, and the name of a code. */
export const failedReader = numbered({
  MOBILE_ACCESS_IS_OVERRIDDEN: 16,
  MOBILE_ACCESS_IS_OVERRIDDEN2: 17,
  MOBILE_ACCESS_IS_NOT_VALID_YET: 18,
  DetailedDidNotUnlockReasonWrongPIN: 19,
  DetailedDidNotUnlockReasonCounterValueTooLow: 20,
  DetailedDidNotUnlockReasonNotValidDueToAntiPassback: 21,
  MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY: 22,
  MOBILE_ACCESS_IS_CANCELLED: 23,
  MOBILE_ACCESS_GROUP_IS_BLOCKED: 24,
  DetailedDidNotUnlockReasonWrongPIN_v2: 25,
  DetailedDidNotUnlockReasonCommandNotValidForThisLock: 26,
  MOBILE_ACCESS_NOT_VALID_AT_THIS_TIME_OF_DAY2: 32,
  DetailedDidNotUnlockReasonDoorUnitDeadBolted: 33,
  DetailedDidNotUnlockReasonDoorUnitDeadBoltedGuest: 34,
  DetailedDidNotUnlockReasonDoorUnitDeadBoltedFamily: 35,
  MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED: 36,
  MOBILE_ACCESS_REFUSED_BECAUSE_DOOR_IS_NOT_LOCKED2: 37,
  DetailedDidNotUnlockReasonNotValidDueToPrivacyStatus: 38,
  DetailedDidNotUnlockReasonNotValidDueToPrivacyStatusSilent: 39,
  DetailedDidNotUnlockReasonNotValidDueToPassageRevoked: 40,
  DetailedDidNotUnlockReasonNotValidDueToDoNotDisturbStatus: 43,
  MOBILE_ACCESS_BLOCKED_BECAUSE_OF_DOOR_BATTERY_LEVEL: 53,
  MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_FACILITY: 261,
  MOBILE_ACCESS_HAS_NO_ACCESS_TO_THIS_ROOM: 320,
  MOBILE_ACCESS_HAS_EXPIRED: 322,
});

const failure = (mainTitle: string, mainText: string, imageMain = 'keyInvalid') => ({ imageMain, mainTitle, mainText });

const general = failure('MOBILE_ACCESS_OOPS', 'MOBILE_ACCESS_GLOBAL_ERROR');
const refused = failure('MOBILE_ACCESS_REFUSED', 'MOBILE_ACCESS_REFUSED_TEXT');
const invalid = failure('MOBILE_ACCESS_INVALID', 'MOBILE_ACCESS_INVALID_TEXT');
const battery = failure('MOBILE_ACCESS_OOPS', 'MOBILE_ACCESS_BATTERY_LOCK_TEXT');
/** The key was valid. */
const notLocked = failure('MOBILE_ACCESS_NOT_LOCKED', 'MOBILE_ACCESS_NOT_LOCKED_TEXT', 'keyValidFull');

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
  return name ? { name, code } : { name: 'MOBILE_ACCESS_GLOBAL_ERROR', code: -1 };
};

export const getReaderMessage = ({ type, error }: ReaderEvent): ReaderMessage | undefined => {
  if (type <= 4) return successReaderDisp[type];
  const { name, code } = getErrorDisconnectReaderMessage(error);
  return { ...(failedReaderContent[name] ?? general), codeError: code };
};
