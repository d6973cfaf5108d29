import { useEffect } from 'react';
import { useStream } from '~/server/meteor/hooks';
import { CodePushSub } from './CodePushSub';
import { updateFlags, updateStatus } from './state';

export const useCodePushStatus = () => useStream(updateFlags, () => updateFlags.value);

export const useCodePushStatusText = () => useStream(updateStatus, () => updateStatus.value);

/** Draws nothing: has the application look for updates whenever a screen opens. */
export const PvCodePushStatus = () => {
  useEffect(() => void CodePushSub.check(), []);
  return null;
};
