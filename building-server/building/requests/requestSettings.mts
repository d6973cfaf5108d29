/*
 * Lays out what a ticket form can offer: categories with sub-categories, priorities, statuses and
 * a few settings. Categories and settings are rows per building, made for the ids that condosWith
 * gives for 'requestCenter'; priorities are one list whatever the building, and statuses are a
 * plain array rather than a table. Ids come from idOf over a fixed text, so tickets.mts can work
 * out the id of a category or a priority without looking up its row. Those texts, and the English
 * labels in them, therefore tie the two files together.
 */
import { type Row, table } from '../building.mts';
import { condos, condosWith, maintenanceOf } from '../condos.mts';
import { idOf } from '../ids.mts';

/** A text by language. */
type Labels = Record<string, string>;

/**
 * Main categories and sub-categories lie in one flat table: a main one has null as its parentId, a
 * sub-category has the _id of its main one.
 */
export interface RequestCategory extends Row {
  condoId: string;
  labels: Labels;
  family?: string;
  parentId?: string | null;
  /**
   * Reaches main categories only, as the rows of sub-categories are built without it.
   */
  isSubCategoryMandatory?: boolean;
  /** What the form asks about the place. */
  location?: { active: boolean; required: boolean; interventionConsent: boolean };
  /** The outside system that deals with it. */
  externalService?: { integrationId: string; id: string };
}

/**
 * English is required among the labels because the ids are made from it.
 */
interface Example {
  labels: Labels & { en: string };
  family: string;
  /** Whether the form asks for a place, and whether it insists. */
  place?: 'optional' | 'required';
  /**
   * Ends up in location.interventionConsent, as false when left out.
   */
  asksConsent?: boolean;
  isSubCategoryMandatory?: boolean;
  /**
   * A sub-category has no place of its own: it takes the location of its main category.
   */
  subCategories?: Pick<Example, 'labels' | 'family'>[];
}

/**
 * The English labels must differ across the whole list, sub-categories included, since nothing
 * else tells two ids in one building apart. Ticket examples name a category by that label too, so
 * a new wording here has to be carried over there.
 */
const categories: Example[] = [
  {
    labels: {
      en: 'Heating',
      fr: 'Chauffage',
      it: 'Riscaldamento',
      es: 'Calefacción',
      de: 'Heizung',
      pt: 'Aquecimento',
    },
    family: 'temperature_heating',
    place: 'required',
    isSubCategoryMandatory: true,
    subCategories: [
      {
        labels: {
          en: 'Too cold',
          fr: 'Trop froid',
          it: 'Troppo freddo',
          es: 'Demasiado frío',
          de: 'Zu kalt',
          pt: 'Muito frio',
        },
        family: 'temperature_thermometer',
      },
      {
        labels: {
          en: 'Too warm',
          fr: 'Trop chaud',
          it: 'Troppo caldo',
          es: 'Demasiado calor',
          de: 'Zu warm',
          pt: 'Muito quente',
        },
        family: 'temperature_ac',
      },
    ],
  },
  {
    labels: {
      en: 'Lighting',
      fr: 'Éclairage',
      it: 'Illuminazione',
      es: 'Iluminación',
      de: 'Beleuchtung',
      pt: 'Iluminação',
    },
    family: 'electricity_lighting',
    place: 'optional',
  },
  {
    labels: { en: 'Cleaning', fr: 'Nettoyage', it: 'Pulizie', es: 'Limpieza', de: 'Reinigung', pt: 'Limpeza' },
    family: 'cleaning',
    place: 'optional',
  },
  {
    labels: { en: 'Plumbing', fr: 'Plomberie', it: 'Idraulica', es: 'Fontanería', de: 'Sanitär', pt: 'Encanamento' },
    family: 'plumbing_faucet',
    place: 'required',
    asksConsent: true,
  },
  {
    labels: {
      en: 'Keys and badges',
      fr: 'Clés et badges',
      it: 'Chiavi e badge',
      es: 'Llaves y tarjetas',
      de: 'Schlüssel und Karten',
      pt: 'Chaves e cartões',
    },
    family: 'badge_key',
    subCategories: [
      {
        labels: {
          en: 'A new one',
          fr: 'Une nouvelle clé',
          it: 'Una nuova chiave',
          es: 'Una nueva',
          de: 'Ein neuer Schlüssel',
          pt: 'Uma nova',
        },
        family: 'badge_access',
      },
      {
        labels: { en: 'Lost', fr: 'Perdue', it: 'Smarrita', es: 'Perdida', de: 'Verloren', pt: 'Perdida' },
        family: 'help_warning',
      },
    ],
  },
  {
    labels: { en: 'Network', fr: 'Réseau', it: 'Rete', es: 'Red', de: 'Netzwerk', pt: 'Rede' },
    family: 'network_wifi',
  },
  {
    labels: {
      en: 'Something else',
      fr: 'Autre chose',
      it: 'Altro',
      es: 'Otra cosa',
      de: 'Etwas anderes',
      pt: 'Outro assunto',
    },
    family: 'other',
    place: 'optional',
  },
];
/**
 * Takes the English label, whether of a main category or of a sub-category.
 */
export const categoryId = (name: string, condoId: string) => idOf(`request ${name} ${condoId}`);

/**
 * Seven main categories and four sub-categories make eleven rows for each building, each main one
 * followed by its own sub-categories.
 */
export const requestCategories = table<RequestCategory>((building) =>
  condosWith(building, 'requestCenter').flatMap((condoId) => {
    const maintenance = maintenanceOf(building, condoId);
    // What stays in `more` is isSubCategoryMandatory, and only where the example sets it.
    return categories.flatMap(({ labels, family, place, asksConsent = false, subCategories = [], ...more }) => {
      const _id = categoryId(labels.en, condoId);
      // No place gives false for both active and required, 'optional' turns on active alone, and
      // 'required' turns on both. So Heating insists on a place, and Network doesn't ask for one.
      const location = {
        active: place !== undefined,
        required: place === 'required',
        interventionConsent: asksConsent,
      };
      // Spreading a falsy value adds nothing, so externalService is there only if maintenanceOf
      // gave an id and the category asks for a place. Sub-categories get the same object, which
      // holds the _id of the main category.
      const shared = {
        condoId,
        location,
        ...(maintenance && place && { externalService: { integrationId: maintenance, id: _id } }),
      };
      return [
        { ...shared, ...more, _id, labels, family, parentId: null },
        ...subCategories.map((sub) => ({
          ...shared,
          ...sub,
          _id: categoryId(sub.labels.en, condoId),
          parentId: _id,
        })),
      ];
    });
  }),
);

export interface RequestPriority extends Row {
  /** 0 for a new ticket. */
  value: number;
  labels: Labels;
}
/**
 * The position in the list is both the value and part of the id, so High is 1 and its id comes
 * from 'priority 1'. Another order would give the existing ids to other labels.
 */
export const requestPriorities = table<RequestPriority>(() =>
  [
    { en: 'Normal', fr: 'Normale', it: 'Normale', es: 'Normal', de: 'Normal', pt: 'Normal' },
    { en: 'High', fr: 'Haute', it: 'Alta', es: 'Alta', de: 'Hoch', pt: 'Alta' },
    { en: 'Very high', fr: 'Très haute', it: 'Molto alta', es: 'Muy alta', de: 'Sehr hoch', pt: 'Muito alta' },
  ].map((labels, value) => ({ _id: idOf(`priority ${value}`), value, labels })),
);

/**
 * Tickets keep only the value, from 1 to 5, and the rest is found here by it.
 */
export const requestStatuses = [
  { value: 1, color: '#2f80ed', labels: { en: 'New', fr: 'Nouveau', it: 'Nuova', es: 'Nueva', de: 'Neu', pt: 'Nova' } },
  {
    value: 2,
    color: '#f2994a',
    labels: { en: 'Open', fr: 'Ouvert', it: 'Aperta', es: 'Abierta', de: 'Offen', pt: 'Aberta' },
  },
  {
    value: 3,
    color: '#9b51e0',
    labels: { en: 'Pending', fr: 'En attente', it: 'In attesa', es: 'En espera', de: 'Wartend', pt: 'Pendente' },
  },
  {
    value: 4,
    color: '#27ae60',
    labels: { en: 'Solved', fr: 'Résolu', it: 'Risolta', es: 'Resuelta', de: 'Gelöst', pt: 'Resolvida' },
  },
  {
    value: 5,
    color: '#828282',
    labels: { en: 'Archived', fr: 'Archivé', it: 'Archiviata', es: 'Archivada', de: 'Archiviert', pt: 'Arquivada' },
  },
].map((status) => ({ ...status, _id: idOf(`status ${status.value}`) }));

/** How a building deals with its tickets. */
export interface RequestSettings extends Row {
  condoId: string;
  form: { priority: boolean };
  /** After how many days the files of a solved ticket go. */
  deleteAttachmentsDelay: number;
  defaultManagersIds: string[];
  routing: object[];
}
/**
 * A building that isn't found has no type, which differs from 'etudiante', so its form does ask
 * for a priority.
 */
export const requestSettings = table<RequestSettings>((building) =>
  condosWith(building, 'requestCenter').map((condoId) => ({
    _id: idOf(`request settings ${condoId}`),
    condoId,
    // Students aren't asked how urgent it is.
    form: { priority: building.get(condos, condoId)?.type !== 'etudiante' },
    deleteAttachmentsDelay: 30,
    defaultManagersIds: [],
    routing: [],
  })),
);
