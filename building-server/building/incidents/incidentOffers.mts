/*
 * Turns fixed lists of words into the choices of an incident report: what is broken, how urgent it
 * is, and where. The keys of each list do several jobs at once: they give the type, go into the
 * ids and, except for places, name the sign to show. Whether a condo has a maintenance system
 * changes the result, as its areas are then its wings and some kinds carry an integration id.
 * Details and areas are made per condo, priorities once for all.
 */
import { type Building, type Row, table } from '../building.mts';
import { condoIdsIn, condosWith, maintenanceOf } from '../condos.mts';
import { idOf } from '../ids.mts';
import { asLabels } from '../labels.mts';
import { wingsIn } from '../places.mts';
import { addressOfSign, type Sign } from './incidentSigns.mts';

// What somebody who reports an incident chooses from.

type Words = Record<'en' | 'fr' | 'it' | 'es' | 'de' | 'pt', string>;

/**
 * `satisfies` checks that each key is also a `Sign` and has all six languages, yet keeps the exact
 * keys for `IncidentKind`. Renaming a key therefore changes the type, the sign and the ids made
 * from it.
 */
const details = {
  access: {
    en: 'Doors and access',
    fr: 'Portes et accès',
    it: 'Porte e accessi',
    es: 'Puertas y accesos',
    de: 'Türen und Zugang',
    pt: 'Portas e acessos',
  },
  cleaning: {
    en: 'Cleaning',
    fr: 'Propreté',
    it: 'Pulizia',
    es: 'Limpieza',
    de: 'Sauberkeit',
    pt: 'Limpeza',
  },
  furniture: { en: 'Furniture', fr: 'Mobilier', it: 'Arredi', es: 'Mobiliario', de: 'Möbel', pt: 'Mobiliário' },
  heating: {
    en: 'Heating and air',
    fr: 'Chauffage et air',
    it: 'Riscaldamento e aria',
    es: 'Calefacción y aire',
    de: 'Heizung und Luft',
    pt: 'Aquecimento e ar',
  },
  lift: { en: 'Lift', fr: 'Ascenseur', it: 'Ascensore', es: 'Ascensor', de: 'Aufzug', pt: 'Elevador' },
  light: { en: 'Light', fr: 'Éclairage', it: 'Illuminazione', es: 'Iluminación', de: 'Licht', pt: 'Iluminação' },
  water: { en: 'Water', fr: 'Eau', it: 'Acqua', es: 'Agua', de: 'Wasser', pt: 'Água' },
} satisfies Partial<Record<Sign, Words>>;
export type IncidentKind = keyof typeof details;

/**
 * Ids differ from condo to condo, so a report has to name the kind with the id of its own condo.
 */
export const incidentDetailId = (kind: IncidentKind, condoId: string) => idOf(`incident ${kind} ${condoId}`);

/**
 * Kinds that are handed to the maintenance system where there is one. Being plain strings, a
 * misspelt kind here would go unnoticed and simply never match.
 */
const repairedOutside: string[] = ['heating', 'water'];

interface Offer extends Row {
  condoId: string;
  picto: string;
  integrationId?: string;
  'external-id'?: string;
}

/**
 * One row for each kind in each condo that has incidents: two such condos give 14 rows.
 */
export const incidentDetails = table<Offer & { defaultDetail: string }>((building) =>
  condosWith(building, 'incidents').flatMap((condoId) => {
    // Without a maintenance system this is falsy, and spreading the falsy result below adds no
    // `integrationId` at all.
    const maintenance = maintenanceOf(building, condoId);
    return (Object.keys(details) as IncidentKind[]).map((kind) => ({
      _id: incidentDetailId(kind, condoId),
      condoId,
      defaultDetail: kind,
      picto: addressOfSign(building, kind),
      ...(maintenance && repairedOutside.includes(kind) && { integrationId: maintenance }),
      ...asLabels(details[kind]),
    }));
  }),
);

const priorities = {
  urgent: { en: 'Urgent', fr: 'Urgent', it: 'Urgente', es: 'Urgente', de: 'Dringend', pt: 'Urgente' },
  normal: { en: 'Normal', fr: 'Normal', it: 'Normale', es: 'Normal', de: 'Normal', pt: 'Normal' },
  patient: {
    en: 'Can wait',
    fr: 'Peut attendre',
    it: 'Può aspettare',
    es: 'Puede esperar',
    de: 'Hat Zeit',
    pt: 'Pode esperar',
  },
} satisfies Partial<Record<Sign, Words>>;
type Priority = keyof typeof priorities;

/**
 * Has no condo in it, unlike the ids of details and areas, because the rows are shared.
 * `remindersIn` relies on this to point at the same priorities from every condo.
 */
export const priorityId = (priority: Priority) => idOf(`incident priority ${priority}`);

/** The same ones in every building. */
export const incidentPriorities = table<Offer & { defaultPriority: string }>((building) =>
  (Object.keys(priorities) as Priority[]).map((priority) => ({
    _id: priorityId(priority),
    condoId: 'default',
    defaultPriority: priority,
    picto: addressOfSign(building, priority),
    ...asLabels(priorities[priority]),
  })),
);

/** After how many hours the managers are reminded. */
const reminders = { urgent: 4, normal: 48 };

/**
 * Goes through the condos of the region and gives each one two reminders, 4 hours for `urgent` and
 * 48 for `normal`. `patient` is missing from `reminders`, so no reminder is listed for it.
 */
export const remindersIn = ({ region }: Building) =>
  condoIdsIn(region).map((condoId) => ({
    _id: idOf(`incident reminders ${condoId}`),
    condoId,
    contactReminder: Object.entries(reminders).map(([priority, timeValue]) => ({
      priorityId: priorityId(priority as Priority),
      timeValue,
    })),
  }));

const areas = {
  corridor: {
    en: 'Corridors and stairs',
    fr: 'Couloirs et escaliers',
    it: 'Corridoi e scale',
    es: 'Pasillos y escaleras',
    de: 'Flure und Treppen',
    pt: 'Corredores e escadas',
  },
  kitchen: { en: 'Kitchens', fr: 'Cuisines', it: 'Cucine', es: 'Cocinas', de: 'Küchen', pt: 'Cozinhas' },
  washroom: { en: 'Washrooms', fr: 'Sanitaires', it: 'Bagni', es: 'Aseos', de: 'Waschräume', pt: 'Banheiros' },
  office: {
    en: 'Rooms and offices',
    fr: 'Salles et bureaux',
    it: 'Sale e uffici',
    es: 'Salas y oficinas',
    de: 'Räume und Büros',
    pt: 'Salas e escritórios',
  },
  carPark: {
    en: 'Car park',
    fr: 'Parking',
    it: 'Parcheggio',
    es: 'Aparcamiento',
    de: 'Parkplatz',
    pt: 'Estacionamento',
  },
  outside: { en: 'Outside', fr: 'Extérieur', it: 'Esterno', es: 'Exterior', de: 'Außenbereich', pt: 'Área externa' },
} satisfies Partial<Record<Sign, Words>>;
export type IncidentArea = keyof typeof areas;

/**
 * Only condos without a maintenance system get rows with these ids; in the others a row takes the
 * `_id` of its wing.
 */
export const areaId = (area: IncidentArea, condoId: string) => idOf(`incident area ${area} ${condoId}`);

/** A maintenance system knows the parts of the building, and their floors and rooms; others choose among areas. */
export const incidentAreas = table<Offer & { defaultArea: string }>((building) =>
  condosWith(building, 'incidents').flatMap((condoId): (Offer & { defaultArea: string })[] =>
    maintenanceOf(building, condoId)
      ? wingsIn(building, condoId).map(({ _id, label }) => ({
          _id,
          condoId,
          defaultArea: label,
          'external-id': `M-${_id}`,
          picto: addressOfSign(building, 'building'),
          'value-en': label,
        }))
      : (Object.keys(areas) as IncidentArea[]).map((area) => ({
          _id: areaId(area, condoId),
          condoId,
          defaultArea: area,
          picto: addressOfSign(building, area),
          ...asLabels(areas[area]),
        })),
  ),
);

/** In place of an area, for what is broken where somebody lives or works. */
export const privateArea = (building: Building) => ({
  _id: 'private',
  picto: addressOfSign(building, 'home'),
  ...asLabels({ en: 'Private', fr: 'Privé', it: 'Privato', es: 'Privado', de: 'Privat', pt: 'Privado' }),
});

/**
 * These keys needn't be signs, so `placeSigns` has to translate them.
 */
const places = {
  office: {
    en: 'My office',
    fr: 'Mon bureau',
    it: 'Il mio ufficio',
    es: 'Mi oficina',
    de: 'Mein Büro',
    pt: 'Meu escritório',
  },
  room: {
    en: 'My room',
    fr: 'Ma chambre',
    it: 'La mia camera',
    es: 'Mi habitación',
    de: 'Mein Zimmer',
    pt: 'Meu quarto',
  },
  common: {
    en: 'Shared area',
    fr: 'Partie commune',
    it: 'Parte comune',
    es: 'Zona común',
    de: 'Gemeinsamer Bereich',
    pt: 'Área comum',
  },
  spacenum: { en: 'A room', fr: 'Une pièce', it: 'Una stanza', es: 'Una sala', de: 'Ein Raum', pt: 'Uma sala' },
  other: { en: 'Elsewhere', fr: 'Ailleurs', it: 'Altrove', es: 'Otro lugar', de: 'Anderswo', pt: 'Outro lugar' },
} satisfies Record<string, Words>;
type Place = keyof typeof places;

/**
 * As a full `Record`, it won't compile when a new place has no sign yet.
 */
const placeSigns: Record<Place, Sign> = {
  office: 'office',
  room: 'home',
  common: 'building',
  spacenum: 'access',
  other: 'other',
};

/** By the type of the building, or by its maintenance system. */
const placesByKind: Record<string, Place[]> = {
  maintenance: ['office', 'spacenum', 'other', 'common'],
  etudiante: ['room', 'common', 'other'],
};
const usualPlaces: Place[] = ['office', 'common', 'other'];

/**
 * The order of the chosen list is kept. `etudiante` gives room, common, other; a kind without a
 * list of its own gets office, common, other. The caller has to pass `maintenance` itself, as
 * nothing here looks it up.
 */
export const placesFor = (building: Building, kind: string) =>
  (placesByKind[kind] ?? usualPlaces).map((place) => ({
    defaultPlace: place,
    picto: addressOfSign(building, placeSigns[place]),
    ...asLabels(places[place]),
  }));
