export interface WakeUpSettings {
  /** In minutes; the phone decides when it really wakes the application. */
  minimumInterval: number;
  /** The wake-up lasts until `finishWakeUp` is called with its id. */
  onEvent: (taskId: string) => void;
  /** The phone is about to end the wake-up. */
  onTimeout: (taskId: string) => void;
}
