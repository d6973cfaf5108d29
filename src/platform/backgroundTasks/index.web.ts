import type { WakeUpSettings } from './types';

// A page that isn't open does nothing.
export const configureWakeUps = async (_settings: WakeUpSettings) => undefined;
export const finishWakeUp = (_taskId: string) => undefined;
export const areWakeUpsAllowed = async () => false;
