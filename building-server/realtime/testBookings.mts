import { idOf } from '../building/ids.mts';
import type { Device } from './testDevice.mts';

/** A moment as bookings have it, of a day such as "2027-01-04". */
export const at = (text: string, time = '00:00') => {
  const [year, month, day] = text.split('-').map(Number);
  return { year, month, day, time };
};

/** What a test sends to book some hours of a day; nothing else is wished for. */
export const formFor = (day: string, from: string, to: string, changes: object = {}) => ({
  title: 'Plans',
  startTime: at(day, from),
  endTime: at(day, to),
  isAllDay: false,
  isHalfDay: false,
  isRecurring: false,
  quantity: 1,
  participantsCount: 0,
  participants: [],
  externalParticipants: [],
  promoCode: '',
  payWithCompanyTab: false,
  payWithCredits: false,
  payWithPersoCredits: false,
  isDisclosed: true,
  ...changes,
});
export type Form = ReturnType<typeof formFor>;

export const idOfResource = (name: string, condoId = idOf('Brightlane House')) => idOf(`resource ${name} ${condoId}`);

/** Gives the booking's id. */
export const book = (
  { call }: Pick<Device, 'call'>,
  resource: string,
  form: Form,
  condoId = idOf('Brightlane House'),
) => call<string>('book-resource', idOfResource(resource, condoId), condoId, form, null, false);
