import type { Attachment } from './attachments.mts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { attachExamples, wordsFor, writtenAt } from './examples.mts';
import { addressOfFile, files } from './files.mts';
import { idOf } from './ids.mts';
import { type IncidentExample, incidentExamples } from './incidentExamples.mts';
import { peopleIn } from './people.mts';
import { type Asker, hasRight } from './rights.mts';

/** A message to one group of people, with what it shows. */
interface ShareMessage {
  state: boolean;
  comment: string;
  attachments: Attachment[];
}

/** Something broken in a building, from its report to its repair. */
export interface Incident extends Row {
  condoId: string;
  createdBy: string;
  createdAt: Date;
  declarer: { userId: string; phone: string };
  /** `type` is one of the kinds of `incidentDetails`. */
  info: { type: string; title: string; comment: string; location: string };
  /** 0 waits for the managers, 1 is being repaired, 2 is solved, 3 was refused. */
  state: { status: number };
  /** From the newest entry: `title` is its kind, such as 2 for the report. */
  history: { title: number; date: Date; createdAt: Date; userId: string; share: Record<string, ShareMessage> }[];
}

const kinds: Record<IncidentExample['kind'], { en: string; fr: string; sign: string }> = {
  access: { en: 'Doors and access', fr: 'Portes et accès', sign: 'M7 3h10v18H7zM14 12v.5M4 21h16' },
  cleaning: { en: 'Cleaning', fr: 'Propreté', sign: 'M14 3l-4 10M6 13h9l2 8H4zM9 17v4M13 17v4' },
  furniture: { en: 'Furniture', fr: 'Mobilier', sign: 'M3 9h18M5 9v11M19 9v11M5 14h14' },
  heating: { en: 'Heating and air', fr: 'Chauffage et air', sign: 'M10 14V5a2 2 0 0 1 4 0v9a4 4 0 1 1-4 0zM12 9v8' },
  lift: { en: 'Lift', fr: 'Ascenseur', sign: 'M5 3h14v18H5zM9 10l3-3 3 3M9 14l3 3 3-3' },
  light: { en: 'Light', fr: 'Éclairage', sign: 'M9 17h6M10 21h4M9 17c0-3-3-4-3-8a6 6 0 0 1 12 0c0 4-3 5-3 8' },
  water: { en: 'Water', fr: 'Eau', sign: 'M12 3c4 5 6 8 6 11a6 6 0 0 1-12 0c0-3 2-6 6-11z' },
};
const signId = (kind: string) => idOf(`sign ${kind}`);

files.bring(() =>
  Object.entries(kinds).map(([kind, { sign }]) => ({
    _id: signId(kind),
    name: `${kind}.svg`,
    mime: 'image/svg+xml',
    content: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#3c4858" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"><path d="${sign}"/></svg>`,
  })),
);

const detailId = (kind: string, condoId: string) => idOf(`incident ${kind} ${condoId}`);

/** What can be broken in a building, with its label by language and its sign. */
export const incidentDetails = table((building) =>
  condosWith(building, 'incidents').flatMap((condoId) =>
    Object.entries(kinds).map(([kind, { en, fr }]) => ({
      _id: detailId(kind, condoId),
      condoId,
      defaultDetail: kind,
      picto: addressOfFile(building, 'incident', signId(kind)),
      'value-en': en,
      'value-fr': fr,
    })),
  ),
);

const createIncidents = (building: Building): Incident[] =>
  condosWith(building, 'incidents').flatMap((condoId) => {
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    return incidentExamples.map((example, index) => {
      const { title, text, place } = wordsFor(building, condoId, example);
      const createdAt = writtenAt(index * 4 + 2);
      const userId = occupants[(index * 7) % occupants.length]?._id ?? '';
      const told = { state: true, comment: '', attachments: attachExamples('incident', example) };
      return {
        _id: idOf(`incident ${condoId} ${index}`),
        condoId,
        createdBy: userId,
        createdAt,
        declarer: { userId, phone: '' },
        info: { type: detailId(example.kind, condoId), title, comment: text, location: place },
        state: { status: example.status },
        history: [{ title: 2, date: createdAt, createdAt, userId, share: { declarer: told, all: told } }],
      };
    });
  });
export const incidents = table(createIncidents);

/** Managers know them all, others their own and those that everybody was told of. */
export const canSeeIncident = (asker: Asker, { condoId, createdBy, history }: Incident) => {
  const { user } = asker;
  if (!hasRight(asker, condoId, 'incident.see')) return false;
  return user.role === 'manager' || createdBy === user._id || history.some(({ share }) => share.all?.state);
};
