import { idOf } from '../../building/ids.mts';
import type { User } from '../../building/people.mts';
import type { Caller } from '../caller.mts';
import { dayAfter, today } from '../days.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const people = [
  { firstName: 'Nadia', lastName: 'Rahman', email: 'nadia@visitors.test' },
  { firstName: 'Oskar', lastName: 'Lind', email: 'oskar@visitors.test' },
  { firstName: 'Chiara', lastName: 'Moretti', email: 'chiara@visitors.test' },
];

const describeVisitors = ({ user }: Caller, condoId: string) =>
  people.map((person) => ({
    _id: idOf(`visitor ${person.email} ${condoId}`),
    condoId,
    createdBy: user._id,
    fields: Object.entries(person).map(([fieldId, value]) => ({ fieldId, value })),
  }));

const describeHost = ({ _id, profile, emails }: User) => ({
  _id,
  firstName: profile.firstname,
  lastName: profile.lastname,
  email: emails[0]?.address,
  phoneNumber: `${profile.telCode}~${profile.tel}`,
});

const describeVisits = (caller: Caller, condoId: string) =>
  describeVisitors(caller, condoId).map((visitor, index) => {
    const day = dayAfter(today(), index);
    return {
      _id: idOf(`view ${visitor._id}`),
      searchName: Object.values(people[index] ?? {})
        .join(' ')
        .toLowerCase(),
      visitor,
      host: describeHost(caller.user),
      visit: {
        _id: idOf(`visit of ${visitor._id}`),
        condoId,
        hostId: caller.user._id,
        createdBy: caller.user._id,
        startDate: day,
        endDate: day,
        startTime: '14:00',
        endTime: '15:00',
        fields: [],
      },
    };
  });

const field = (name: string, fieldType: string, isMandatory: boolean) => ({
  _id: name,
  name,
  fieldType,
  isMandatory,
  isEnabled: true,
  isDefault: true,
  values: [],
});

interface Visitors {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: { text?: string | null } | null;
}

const feature: Feature = {
  vmVisitorList: answer(({ condoId, searchBy, ...page }: Visitors, caller) => {
    const text = searchBy?.text?.toLowerCase() ?? '';
    const found = describeVisitors(caller, condoId).filter(({ fields }) =>
      fields.some(({ value }) => value.toLowerCase().includes(text)),
    );
    return pageOf(['visitors', condoId, searchBy], found, page);
  }),
  getVmVisitor: answer(({ condoId, id }: { condoId: string; id: string }, caller) =>
    describeVisitors(caller, condoId).find(({ _id }) => _id === id),
  ),
  vmListOfVisits: answer(({ condoId, year, month }: { condoId: string; year: number; month: number }, caller) => {
    const first = `${year}-${String(month).padStart(2, '0')}`;
    return { items: describeVisits(caller, condoId).filter(({ visit }) => visit.startDate.startsWith(first)) };
  }),
  getVmVisitMyDay: answer(({ condoId, day }: { condoId: string; day: string }, caller) =>
    describeVisits(caller, condoId).filter(({ visit }) => visit.startDate === day),
  ),
  getVmVisit: answer(({ condoId, visitViewId }: { condoId: string; visitViewId: string }, caller) =>
    describeVisits(caller, condoId).find(({ _id }) => _id === visitViewId),
  ),
  getVmVisitStatus: answer(({ day, visitViewIds }: { day: string; visitViewIds: string[] }) =>
    visitViewIds.map((visitViewId) => ({ _id: `${visitViewId}_${day}`, day, visitViewId, status: null })),
  ),
  getVmSettings: answer(({ condoId }: { condoId: string }) => ({
    _id: idOf(`visitor settings ${condoId}`),
    condoId,
    attachments: [],
    visitorFields: [
      field('firstName', 'text', true),
      field('lastName', 'text', true),
      field('email', 'email', true),
      field('phone', 'phone', false),
      field('language', 'language', false),
    ],
    visitsFields: [],
  })),
};
export default feature;
