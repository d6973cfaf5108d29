import { PvContext } from '~/core/hooks';

/** Notification modules by the servers' names for them, each on or off. */
export type NotificationMap = Readonly<Record<string, boolean>>;

/** As `Loaded` of `~/components/Loaded` takes it. */
interface SettingsQuery {
  data?: unknown;
  error?: unknown;
  refetch: () => Promise<unknown>;
}

interface ProfileContextValue {
  /** Of the selected building; empty until they have come. */
  pushNotifications: NotificationMap;
  emailNotifications: NotificationMap;
  /** Where they come from: nothing can be switched before. */
  pnSettings: SettingsQuery;
  mailSettings: SettingsQuery;
  /** Whether any is on. */
  allPn: boolean;
  allMail: boolean;
  /** Switches one module, or "all". A refusal turns the switch back and is told. */
  switchPn: (notification: string, value: boolean) => Promise<void>;
  switchMail: (notification: string, value: boolean) => Promise<void>;
  /** What the user allows in the selected building. */
  condoPref: CondoPreferences;
  switchPref: (preference: keyof CondoPreferences, value: boolean) => Promise<void>;
}

export interface CondoPreferences {
  messengerVisibility: boolean;
  directoryVisibility: boolean;
  customEmailReengagment: boolean;
}

const nothing = async () => undefined;

export const [ProfileContext, useProfileContext] = PvContext<ProfileContextValue>('ProfileContext', {
  pushNotifications: {},
  emailNotifications: {},
  pnSettings: { refetch: nothing },
  mailSettings: { refetch: nothing },
  allPn: true,
  allMail: true,
  switchPn: nothing,
  switchMail: nothing,
  condoPref: { messengerVisibility: false, directoryVisibility: false, customEmailReengagment: false },
  switchPref: nothing,
});
