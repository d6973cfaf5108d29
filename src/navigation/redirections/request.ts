import type { LinkAddress } from '../types';

/** Where a request from outside comes from: a notification, a link, or a shortcut of the home screen. */
export const requestTypes = ['pn', 'deeplink', 'shortcut'] as const;
export type RequestType = (typeof requestTypes)[number];

export interface RedirectionRequest {
  type: RequestType;
  /** A module's key, or an older name that it answers to. */
  key: string;
  /** The module's screen that is asked for. */
  extraKey?: string;
  condoId?: string;
  url?: LinkAddress;
  data: Record<string, unknown>;
}
