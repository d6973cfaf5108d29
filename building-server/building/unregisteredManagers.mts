import { type Row, table } from './building.mts';

/** Somebody whom the people of a building can turn to, without an account of their own. */
export interface UnregisteredManager extends Row {
  condoId: string;
  firstname: string;
  lastname: string;
  /** What occupants are told that the manager does. */
  function: string;
  phone: string;
  pictureId?: string | null;
}

export const unregisteredManagers = table<UnregisteredManager>();
