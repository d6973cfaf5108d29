import { idOf } from '../../building/ids.mts';
import type { Caller } from '../caller.mts';
import { dayAfter, today } from '../days.mts';
import { describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const people = [
  ['Ida', 'Berg', 'Berg & Daughters'],
  ['Malik', 'Traoré', 'Studio Sahel'],
  ['Hanna', 'Wójcik', ''],
];

const describeGuests = (condoId: string) =>
  people.map(([firstname = '', lastname = '', company]) => ({
    _id: idOf(`guest ${lastname} ${condoId}`),
    condoId,
    guestType: 'external',
    firstname,
    lastname,
    company: company || null,
    email: `${firstname.toLowerCase()}@guests.test`,
    phone: { countryCode: '44', dialNumber: '7700900123' },
    language: 'en',
  }));

const describeVisits = ({ user }: Caller, condoId: string) =>
  describeGuests(condoId).map((guest, index) => ({
    _id: idOf(`visit ${guest._id}`),
    condoId,
    guestId: guest._id,
    guest,
    startDate: dayAfter(today(), index),
    endDate: dayAfter(today(), index),
    startTime: '10:00',
    endTime: '11:30',
    status: 'upcoming',
    parking: index === 1,
    licensePlate: index === 1 ? 'BL12 ANE' : null,
    lunch: false,
    reason: 'Meeting',
    invitedBy: user._id,
    host: describeUser(user),
    documents: [],
  }));

const field = { isEnabled: true, isMandatory: false };

interface Guests {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: { text?: string | null } | null;
}

const feature: Feature = {
  guestListNew: answer(({ condoId, searchBy, ...page }: Guests) => {
    const text = searchBy?.text?.toLowerCase() ?? '';
    const found = describeGuests(condoId).filter(({ firstname, lastname }) =>
      `${firstname} ${lastname}`.toLowerCase().includes(text),
    );
    return pageOf(['guests', condoId, searchBy], found, page);
  }),
  getGuestNew: answer(({ id, condoId }: { id: string; condoId: string }) =>
    describeGuests(condoId).find(({ _id }) => _id === id),
  ),
  getListOfVisits: answer(
    ({ condoId, year, month }: { condoId: string; year: number; month: number }, caller: Caller) => {
      const first = `${year}-${String(month).padStart(2, '0')}`;
      return { items: describeVisits(caller, condoId).filter(({ startDate }) => startDate.startsWith(first)) };
    },
  ),
  getVisitNew: answer(({ visitId, condoId }: { visitId: string; condoId: string }, caller) =>
    describeVisits(caller, condoId).find(({ _id }) => _id === visitId),
  ),
  getGuestSettings: answer(({ condoId }: { condoId: string }) => ({
    _id: idOf(`guest settings ${condoId}`),
    condoId,
    documents: [],
    guestFields: {
      guestType: { ...field, values: ['external', 'supplier'] },
      language: { ...field, values: [] },
      phone: field,
      email: { ...field, isMandatory: true },
    },
    visitFields: { parking: field, licensePlate: field, lunch: field },
  })),
};
export default feature;
