import type { RequestCenterTicketFilters } from '../../../src/graphql/generated/schema.ts';
import { idOf } from '../../building/ids.mts';
import { viewId, views } from '../../building/views.mts';
import type { Caller } from '../caller.mts';
import { describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const entry = (name: string, en: string, fr: string) => ({ _id: idOf(`request ${name}`), labels: { en, fr } });
const place = { active: true, required: false, interventionConsent: false };

const categories = [
  { ...entry('heating', 'Heating', 'Chauffage'), family: 'other', location: place, isSubCategoryMandatory: false },
  { ...entry('lighting', 'Lighting', 'Éclairage'), family: 'electricity_lighting', location: place },
  { ...entry('cleaning', 'Cleaning', 'Nettoyage'), family: 'cleaning', location: place },
];
const priorities = [
  { ...entry('normal', 'Normal', 'Normale'), value: 0, order: 0 },
  { ...entry('high', 'High', 'Haute'), value: 1, order: 1 },
  { ...entry('very high', 'Very high', 'Très haute'), value: 2, order: 2 },
];
const statuses = [
  { ...entry('new', 'New', 'Nouveau'), value: 1, color: '#2f80ed' },
  { ...entry('open', 'Open', 'Ouvert'), value: 2, color: '#f2994a' },
  { ...entry('pending', 'Pending', 'En attente'), value: 3, color: '#9b51e0' },
  { ...entry('solved', 'Solved', 'Résolu'), value: 4, color: '#27ae60' },
  { ...entry('archived', 'Archived', 'Archivé'), value: 5, color: '#828282' },
];

const titles = ['The meeting room on the second floor is cold', 'A lamp flickers by the lift', 'Coffee on the carpet'];

const describeTickets = ({ building, user }: Caller, condoId: string) =>
  titles.map((title, index) => {
    const _id = idOf(`ticket ${condoId} ${index}`);
    const view = building.get(views, viewId(_id, user._id));
    const date = new Date(Date.now() - (index * 30 + 5) * 3_600_000).toISOString();
    return {
      _id,
      condoId,
      title,
      count: 100 + index,
      description: '',
      declarer: describeUser(user),
      category: categories[index],
      status: statuses[index],
      priority: priorities[index % 2],
      createdAt: date,
      updatedAt: date,
      assignees: [],
      watchers: [],
      watchersIds: [],
      attachments: [],
      lastView: view && { ...view, lastView: view.lastView.toISOString() },
    };
  });

interface Tickets {
  condoId: string;
  searchBy?: RequestCenterTicketFilters | null;
  cursor?: string | null;
  pageSize: number;
}

const feature: Feature = {
  getRequestCenterCategories: answer(() => categories),
  getRequestCenterPriorities: answer(() => priorities),
  getRequestCenterStatuses: answer(() => statuses),
  getRequestCenterSettings: answer(({ condoId }: { condoId: string }) => ({
    _id: idOf(`request settings ${condoId}`),
    condoId,
    form: { priority: true },
    defaultManagersIds: [],
    categories: categories.map(({ _id }) => ({ categoryId: _id })),
    routing: [],
  })),
  getRequestCenterDeleteAttachmentsDelay: answer(() => 30),
  requestCenterTicketList: answer(({ condoId, searchBy, ...page }: Tickets, caller) => {
    const { statusValue, text } = searchBy ?? {};
    const found = describeTickets(caller, condoId)
      .filter(({ title }) => title.toLowerCase().includes(text?.toLowerCase() ?? ''))
      .filter(({ status }) => !statusValue || (status && statusValue.includes(status.value)));
    return pageOf(['tickets', condoId, searchBy], found, page);
  }),
  getRequestCenterTicket: answer(({ condoId, id }: { condoId: string; id: string }, caller) =>
    describeTickets(caller, condoId).find(({ _id }) => _id === id),
  ),
  getBuildingByCondo: answer(() => [{ _id: 'east', label: 'East wing', isActive: true }]),
  getFloorByBuilding: answer(() =>
    [0, 1, 2].map((level) => ({ _id: `floor-${level}`, level, label: `Floor ${level}`, isActive: true })),
  ),
  getSpaceByFloor: answer(({ floorId }: { floorId: string }) =>
    ['Kitchen', 'Corridor'].map((label) => ({ _id: `${floorId} ${label}`, label, isActive: true, type: 'room' })),
  ),
};
export default feature;
