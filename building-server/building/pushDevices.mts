import { type Row, table } from './building.mts';

/** A device that gets notifications; `_id` is its subscription at the push service. */
interface PushDevice extends Row {
  userId: string;
  buildCode: string;
}
export const pushDevices = table<PushDevice>();
