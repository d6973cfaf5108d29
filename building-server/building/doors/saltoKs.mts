import { type Row, table } from '../building.mts';
import { idOf } from '../ids.mts';

/** A phone that its maker's server knows as somebody's key. */
export interface SaltoKsDevice extends Row {
  userId: string;
  name: string;
  /** As the phone calls itself. */
  uid: string;
  publicKey: string;
  expiresAt: Date;
}
export const saltoKsDevices = table<SaltoKsDevice>();

/** What the sign-in page gives, to be exchanged once for a token. */
interface SaltoKsCode extends Row {
  userId: string;
  challenge: string;
  returnAddress: string;
}
export const saltoKsCodes = table<SaltoKsCode>();

const day = 86_400_000;

/** Keys last a year. The manager's ends so soon that every visit asks for a new sign-in. */
export const planExpiry = (userId: string) =>
  new Date(Date.now() + (userId === idOf('manager@brightlane.test') ? 20 : 365) * day);
