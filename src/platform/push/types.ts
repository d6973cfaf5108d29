/** What a notification carries for the application. */
export type PushData = Record<string, unknown>;

export interface PushListeners {
  /** The service knows this device under another id. */
  onSubscription(id: string): void;
  /** The user has pressed a notification, or one of its buttons. */
  onOpened(data: PushData, actionId?: string): void;
  /** A notification comes while the application is in use; `show` has the phone show it. */
  onReceived(data: PushData, show: () => void): void;
}
