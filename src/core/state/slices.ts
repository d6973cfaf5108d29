import type { Reducer, UnknownAction } from '@reduxjs/toolkit';

export const PROGRESS_INSCREASE = 'PROGRESS_INSCREASE';
export const REGISTER_DEVICE_ID = 'REGISTER_DEVICE_ID';

/** The running upload or badge-card download: `progress` is a fraction, `label` a file's media type or "card". */
interface ProgressState {
  progress: number;
  inProgress: boolean;
  label?: string;
}
type ProgressAction = UnknownAction & ProgressState;

const isProgress = (action: UnknownAction): action is ProgressAction => action.type === PROGRESS_INSCREASE;

export const progress: Reducer<ProgressState> = (state = { progress: 0, inProgress: false }, action) =>
  isProgress(action) ? { progress: action.progress, inProgress: action.inProgress, label: action.label } : state;

/** Shows in the banner over the screen how far an upload or a download is. */
export const increaseProgress = (progress: number, inProgress: boolean, label = 'video'): ProgressAction => ({
  type: PROGRESS_INSCREASE,
  progress,
  inProgress,
  label,
});

/** The id of this device for this run of the application. */
interface DeviceIdState {
  deviceId: string;
}
type DeviceIdAction = UnknownAction & DeviceIdState;

const isDeviceId = (action: UnknownAction): action is DeviceIdAction => action.type === REGISTER_DEVICE_ID;

export const deviceId: Reducer<DeviceIdState> = (state = { deviceId: '' }, action) =>
  isDeviceId(action) ? { deviceId: action.deviceId } : state;

export const registerDeviceId = (id: string): DeviceIdAction => ({ type: REGISTER_DEVICE_ID, deviceId: id });
