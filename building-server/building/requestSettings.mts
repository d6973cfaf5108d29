import { type Row, table } from './building.mts';
import { condos, condosWith } from './condos.mts';
import { idOf } from './ids.mts';

/** A text by language. */
type Labels = Record<string, string>;

export interface RequestCategory extends Row {
  condoId: string;
  labels: Labels;
  family?: string;
  parentId?: string | null;
}

const categories: { en: string; fr: string; family: string; parent?: string }[] = [
  { en: 'Heating', fr: 'Chauffage', family: 'temperature_heating' },
  { en: 'Too cold', fr: 'Trop froid', family: 'temperature_thermometer', parent: 'Heating' },
  { en: 'Lighting', fr: 'Éclairage', family: 'electricity_lighting' },
  { en: 'Cleaning', fr: 'Nettoyage', family: 'cleaning' },
];
export const categoryId = (name: string, condoId: string) => idOf(`request ${name} ${condoId}`);

export const requestCategories = table<RequestCategory>((building) =>
  condosWith(building, 'requestCenter').flatMap((condoId) =>
    categories.map(({ en, fr, family, parent }) => ({
      _id: categoryId(en, condoId),
      condoId,
      labels: { en, fr },
      family,
      parentId: parent ? categoryId(parent, condoId) : null,
    })),
  ),
);

export interface RequestPriority extends Row {
  /** 0 for a new ticket. */
  value: number;
  labels: Labels;
}
export const requestPriorities = table<RequestPriority>(() =>
  [
    { en: 'Normal', fr: 'Normale' },
    { en: 'High', fr: 'Haute' },
    { en: 'Very high', fr: 'Très haute' },
  ].map((labels, value) => ({ _id: idOf(`priority ${value}`), value, labels })),
);

export const requestStatuses = [
  { value: 1, color: '#2f80ed', labels: { en: 'New', fr: 'Nouveau' } },
  { value: 2, color: '#f2994a', labels: { en: 'Open', fr: 'Ouvert' } },
  { value: 3, color: '#9b51e0', labels: { en: 'Pending', fr: 'En attente' } },
  { value: 4, color: '#27ae60', labels: { en: 'Solved', fr: 'Résolu' } },
  { value: 5, color: '#828282', labels: { en: 'Archived', fr: 'Archivé' } },
].map((status) => ({ ...status, _id: idOf(`status ${status.value}`) }));

/** How a building deals with its tickets. */
export interface RequestSettings extends Row {
  condoId: string;
  form: { priority: boolean };
  defaultManagersIds: string[];
  routing: object[];
}
export const requestSettings = table<RequestSettings>((building) =>
  condosWith(building, 'requestCenter').map((condoId) => ({
    _id: idOf(`request settings ${condoId}`),
    condoId,
    // Students aren't asked how urgent it is.
    form: { priority: building.get(condos, condoId)?.type !== 'etudiante' },
    defaultManagersIds: [],
    routing: [],
  })),
);
