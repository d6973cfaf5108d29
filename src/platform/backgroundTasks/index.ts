import {
  addExpirationListener,
  BackgroundTaskResult,
  BackgroundTaskStatus,
  getStatusAsync,
  registerTaskAsync,
} from 'expo-background-task';
import { defineTask } from 'expo-task-manager';
import type { WakeUpSettings } from './types';

const taskName = 'background-fetch';
const finishes = new Map<string, (result: BackgroundTaskResult) => void>();

/** Has the phone wake the application now and then, also after it was closed or the phone restarted. */
export const configureWakeUps = async ({ minimumInterval, onEvent, onTimeout }: WakeUpSettings) => {
  defineTask(
    taskName,
    ({ executionInfo }) =>
      new Promise<BackgroundTaskResult>((resolve) => {
        finishes.set(executionInfo.eventId, resolve);
        onEvent(executionInfo.eventId);
      }),
  );
  addExpirationListener(() => {
    for (const taskId of finishes.keys()) onTimeout(taskId);
  });
  await registerTaskAsync(taskName, { minimumInterval });
};

export const finishWakeUp = (taskId: string) => {
  finishes.get(taskId)?.(BackgroundTaskResult.Success);
  finishes.delete(taskId);
};

export const areWakeUpsAllowed = async () => (await getStatusAsync()) === BackgroundTaskStatus.Available;
