import { idOf } from '../building-server/building/ids.mts';
import { areaId, incidentDetailId, priorityId } from '../building-server/building/incidents/incidentOffers.mts';
import type { Actor } from './harness.mts';

export const yard = idOf('Canal Yard');

/** Something dripping in Canal Yard, unless more is said of it. Gives its id. */
export const reportIncident = ({ call }: Actor, title: string, more: object = {}, condoId = yard, forGmao = false) => {
  const info = {
    type: incidentDetailId('water', condoId),
    zone: areaId('corridor', condoId),
    priority: priorityId('normal'),
    title,
    comment: 'It drips',
    location: 'Hall',
    place: 'other',
    ...more,
  };
  return call<string>('incident-create', condoId, { declarer: { phone: '' }, forGmao, info, reminder: false }, []);
};
