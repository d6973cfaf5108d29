/*
 * Defines the kinds of request and the details that go with them, and turns both into tables. A
 * kind gets a row for each building that condoIdsIn finds in the region, while a detail gets a
 * single row that the buildings share. The two are joined by id alone: detailsOfKind computes the
 * ids of a kind's details without reading a table.
 */
import { type Row, table } from '../building.mts';
import { condoIdsIn } from '../condos.mts';
import { idOf } from '../ids.mts';
import { asLabels } from '../labels.mts';

/** What people can ask the managers of their building for, each with its details. */
const kinds = {
  incident: {
    words: { en: 'Incident', fr: 'Incident', it: 'Segnalazione', es: 'Incidencia', de: 'Störung', pt: 'Ocorrência' },
    details: [],
  },
  question: {
    words: { en: 'Question', fr: 'Question', it: 'Domanda', es: 'Pregunta', de: 'Frage', pt: 'Pergunta' },
    details: ['access', 'openingHours', 'parcels', 'works'],
  },
  suggestion: {
    words: { en: 'Suggestion', fr: 'Suggestion', it: 'Proposta', es: 'Sugerencia', de: 'Vorschlag', pt: 'Sugestão' },
    details: ['sharedRooms', 'neighbours', 'works'],
  },
  paperwork: {
    words: { en: 'Paperwork', fr: 'Démarche', it: 'Pratica', es: 'Trámite', de: 'Antrag', pt: 'Documentação' },
    details: ['access', 'contract', 'invoice'],
  },
} as const;
/**
 * Follows the keys of kinds, so a new entry there widens this type and adds a row per building.
 */
export type RequestKind = keyof typeof kinds;

/**
 * Several kinds can point at one entry: works belongs to both question and suggestion, access to
 * both question and paperwork.
 */
const details = {
  access: {
    en: 'Keys and badges',
    fr: 'Clés et badges',
    it: 'Chiavi e badge',
    es: 'Llaves y tarjetas',
    de: 'Schlüssel und Karten',
    pt: 'Chaves e cartões',
  },
  contract: { en: 'Contract', fr: 'Contrat', it: 'Contratto', es: 'Contrato', de: 'Vertrag', pt: 'Contrato' },
  invoice: { en: 'Invoice', fr: 'Facture', it: 'Fattura', es: 'Factura', de: 'Rechnung', pt: 'Fatura' },
  neighbours: {
    en: 'Living together',
    fr: 'Vie commune',
    it: 'Vita in comune',
    es: 'Convivencia',
    de: 'Zusammenleben',
    pt: 'Convivência',
  },
  openingHours: {
    en: 'Opening hours',
    fr: "Horaires d'ouverture",
    it: 'Orari di apertura',
    es: 'Horarios',
    de: 'Öffnungszeiten',
    pt: 'Horários',
  },
  parcels: { en: 'Parcels', fr: 'Colis', it: 'Pacchi', es: 'Paquetes', de: 'Pakete', pt: 'Encomendas' },
  sharedRooms: {
    en: 'Shared rooms',
    fr: 'Espaces communs',
    it: 'Spazi comuni',
    es: 'Espacios comunes',
    de: 'Gemeinschaftsräume',
    pt: 'Espaços comuns',
  },
  works: { en: 'Works', fr: 'Travaux', it: 'Lavori', es: 'Obras', de: 'Bauarbeiten', pt: 'Obras' },
};
export type RequestDetail = keyof typeof details;

/**
 * The building is part of the text, so the same kind has another id in each building.
 */
export const requestTypeId = (condoId: string, kind: RequestKind) => idOf(`request type ${kind} ${condoId}`);
/**
 * No building in this text, in keeping with the shared rows.
 */
export const requestDetailId = (detail: RequestDetail) => idOf(`request detail ${detail}`);

/** The kinds that each building offers, under labels by language. */
export const requestTypes = table<Row & { condoId: string; defaultType: RequestKind }>(({ region }) =>
  condoIdsIn(region).flatMap((condoId) =>
    (Object.keys(kinds) as RequestKind[]).map((kind) => ({
      _id: requestTypeId(condoId, kind),
      condoId,
      defaultType: kind,
      ...asLabels(kinds[kind].words),
    })),
  ),
);

/**
 * Object.entries types its keys as plain strings, hence the cast before requestDetailId.
 */
export const requestDetails = table<Row & { key: string }>(() =>
  Object.entries(details).map(([key, words]) => ({
    _id: requestDetailId(key as RequestDetail),
    key,
    ...asLabels(words),
  })),
);

/**
 * An incident has no details and gives an empty list; paperwork gives three ids, in the order
 * written above. A name that details lacks fails to compile here.
 */
export const detailsOfKind = (kind: RequestKind) => kinds[kind].details.map(requestDetailId);
