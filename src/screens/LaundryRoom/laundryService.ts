import { Meteor, withoutNulls } from '~/server/meteor';
import { sendChange } from '~/server/sendOnce';
import type { LaundryMachine } from './laundryMachine';

/** The serials of a building's laundry centrals. */
export const loadCentrals = async (condoId: string) =>
  withoutNulls(await Meteor.call<string[] | null>('getListOfCentral', condoId)) ?? [];

/** Has the user told once the machine is free. */
export const registerToMachine = (condoId: string, serial: string, { _id, type_name }: LaundryMachine) =>
  sendChange(() => Meteor.call('laundryRegisterUser', condoId, serial, _id, type_name));

/** Has the user told once any machine of its type is free. */
export const registerToType = (condoId: string, serial: string, { type_name }: LaundryMachine) =>
  sendChange(() => Meteor.call('laundryRegisterUserAll', condoId, serial, type_name));
