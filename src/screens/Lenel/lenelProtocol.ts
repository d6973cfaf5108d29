import type { LenelRecords, LenelRequests } from '~/platform/kits/lenel';

export type LenelRequest = keyof LenelRequests;

/** What each request is about. The kit answers with SUCCESS or ERROR before the same words. */
const subjects: Record<LenelRequest, string> = {
  authenticate_start: 'AUTHENTICATE_START',
  authenticate_stop: 'AUTHENTICATE_STOP',
  unlock_start: 'UNLOCK_START',
  unlock_stop: 'UNLOCK_STOP',
  scan_start: 'SCAN_START',
  scan_stop: 'SCAN_STOP',
  scan_check: 'SCAN_CHECK',
  core_start: 'CORE_START',
  core_stop: 'CORE_STOP',
  core_isAuthenticated: 'CORE_AUTHENTICATE_CHECK',
  core_isUpdated: 'CORE_UPDATE_CHECK',
  trigger_addMCMotionTrigger: 'TRIGGER_ADD_MCMOTION',
  trigger_removeMCMotionTrigger: 'TRIGGER_REMOVE_MCMOTION',
  trigger_updateMCMotionTrigger: 'TRIGGER_UPDATE_MCMOTION',
  trigger_addMCPhoneShakeTrigger: 'TRIGGER_ADD_MCPHONESHAKE',
  trigger_removeMCPhoneShakeTrigger: 'TRIGGER_REMOVE_MCPHONESHAKE',
  trigger_updateMCPhoneShakeTrigger: 'TRIGGER_UPDATE_MCPHONESHAKE',
  trigger_addMCStationaryTrigger: 'TRIGGER_ADD_MCSTATIONARY',
  trigger_removeMCStationaryTrigger: 'TRIGGER_REMOVE_MCSTATIONARY',
  trigger_updateMCStationaryTrigger: 'TRIGGER_UPDATE_MCSTATIONARY',
  trigger_addMCRSSIThresholdTrigger: 'TRIGGER_ADD_MCRSSITHRESHOLD',
  trigger_removeMCRSSIThresholdTrigger: 'TRIGGER_REMOVE_MCRSSITHRESHOLD',
  trigger_updateMCRSSIThresholdTrigger: 'TRIGGER_UPDATE_MCRSSITHRESHOLD',
  update_start: 'UPDATE_START',
};

/** For these, a report of the same family that comes by itself counts as an answer too. */
const longRequests: LenelRequest[] = ['unlock_start', 'unlock_stop', 'scan_start', 'scan_stop', 'update_start'];

export const isAnswerTo = (request: LenelRequest, code: string) => {
  const subject = code.replace(/^(SUCCESS|ERROR)_/, '');
  const [family] = subjects[request].split('_');
  return subject === subjects[request] || (longRequests.includes(request) && subject === `${family}_CALLBACK`);
};

/** The record to which an event's data belongs: "SUCCESS_SCAN_START" tells of `scan`. */
export const getStorageKey = (code: string) => code.split('_')[1]?.toLowerCase() as keyof LenelRecords;

/** A report completes what is known; but what is known of one door says nothing of the next. */
export const completeRecord = <Known extends LenelRecords[keyof LenelRecords]>(known: Known, report: Known): Known => {
  const [before, now] = [known, report].map((record) =>
    'deviceToUnlock' in record ? record.deviceToUnlock : undefined,
  );
  const isOtherDoor = before && now && before.serial_number !== now.serial_number;
  return isOtherDoor ? report : { ...known, ...report };
};
