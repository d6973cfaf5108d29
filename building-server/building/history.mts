/*
 * Records who did what in a building and holds the phrases that tell it in six languages. An entry
 * stores only the key of its action, so the phrase can be looked up in the reader's language, and
 * a changed phrase also changes how older entries read. Callers hand addHistory the asker and the
 * event; it fills in the id, the author and the time, cuts the detail to length and puts the entry
 * into the table. The entries for the start are composed elsewhere, in the same shape and with the
 * same shortening.
 */
import { type Row, table } from './building.mts';
import { newId } from './ids.mts';
import type { Asker } from './rights.mts';

/** What can have happened, in the words that follow its author's name. */
export const historyActions = {
  newInformation: {
    en: 'published news',
    fr: 'a publié une actualité',
    it: 'ha pubblicato una notizia',
    es: 'ha publicado una noticia',
    de: 'hat eine Neuigkeit veröffentlicht',
    pt: 'publicou uma notícia',
  },
  newEvent: {
    en: 'announced an event',
    fr: 'a annoncé un évènement',
    it: 'ha annunciato un evento',
    es: 'ha anunciado un evento',
    de: 'hat eine Veranstaltung angekündigt',
    pt: 'anunciou um evento',
  },
  newAd: {
    en: 'published an ad',
    fr: 'a publié une annonce',
    it: 'ha pubblicato un annuncio',
    es: 'ha publicado un anuncio',
    de: 'hat eine Anzeige aufgegeben',
    pt: 'publicou um anúncio',
  },
  newForumPost: {
    en: 'wrote in the forum',
    fr: 'a écrit sur le forum',
    it: 'ha scritto sul forum',
    es: 'ha escrito en el foro',
    de: 'hat im Forum geschrieben',
    pt: 'escreveu no fórum',
  },
  newForumPoll: {
    en: 'asked a question in the forum',
    fr: 'a posé une question sur le forum',
    it: 'ha posto una domanda sul forum',
    es: 'ha hecho una pregunta en el foro',
    de: 'hat im Forum eine Frage gestellt',
    pt: 'fez uma pergunta no fórum',
  },
  newMessage: {
    en: 'wrote to the management',
    fr: 'a écrit à la gestion',
    it: 'ha scritto alla gestione',
    es: 'ha escrito a la gestión',
    de: 'hat an die Verwaltung geschrieben',
    pt: 'escreveu à gestão',
  },
  newManagerMessage: {
    en: 'wrote to occupants',
    fr: 'a écrit à des occupants',
    it: 'ha scritto agli occupanti',
    es: 'ha escrito a ocupantes',
    de: 'hat Nutzern geschrieben',
    pt: 'escreveu a ocupantes',
  },

  newIncident: {
    en: 'reported an incident',
    fr: 'a déclaré un incident',
    it: 'ha inviato una segnalazione',
    es: 'ha comunicado una incidencia',
    de: 'hat eine Störung gemeldet',
    pt: 'registrou uma ocorrência',
  },
  validatedIncident: {
    en: 'validated an incident',
    fr: 'a validé un incident',
    it: 'ha convalidato una segnalazione',
    es: 'ha validado una incidencia',
    de: 'hat eine Störung bestätigt',
    pt: 'validou uma ocorrência',
  },
  rejectedIncident: {
    en: 'refused an incident',
    fr: 'a refusé un incident',
    it: 'ha rifiutato una segnalazione',
    es: 'ha rechazado una incidencia',
    de: 'hat eine Störung abgelehnt',
    pt: 'recusou uma ocorrência',
  },
  solvedIncident: {
    en: 'solved an incident',
    fr: 'a résolu un incident',
    it: 'ha risolto una segnalazione',
    es: 'ha resuelto una incidencia',
    de: 'hat eine Störung behoben',
    pt: 'resolveu uma ocorrência',
  },
  reopenedIncident: {
    en: 'reopened an incident',
    fr: 'a rouvert un incident',
    it: 'ha riaperto una segnalazione',
    es: 'ha reabierto una incidencia',
    de: 'hat eine Störung wieder geöffnet',
    pt: 'reabriu uma ocorrência',
  },

  newResa: {
    en: 'made a booking',
    fr: 'a fait une réservation',
    it: 'ha fatto una prenotazione',
    es: 'ha hecho una reserva',
    de: 'hat eine Buchung vorgenommen',
    pt: 'fez uma reserva',
  },
  newReservation: {
    en: 'asked for a booking',
    fr: 'a demandé une réservation',
    it: 'ha chiesto una prenotazione',
    es: 'ha solicitado una reserva',
    de: 'hat eine Buchung angefragt',
    pt: 'pediu uma reserva',
  },
  acceptedResa: {
    en: 'accepted a booking',
    fr: 'a accepté une réservation',
    it: 'ha accettato una prenotazione',
    es: 'ha aceptado una reserva',
    de: 'hat eine Buchung angenommen',
    pt: 'aceitou uma reserva',
  },
  rejectedResa: {
    en: 'refused a booking',
    fr: 'a refusé une réservation',
    it: 'ha rifiutato una prenotazione',
    es: 'ha rechazado una reserva',
    de: 'hat eine Buchung abgelehnt',
    pt: 'recusou uma reserva',
  },
  addResource: {
    en: 'added a resource',
    fr: 'a ajouté une ressource',
    it: 'ha aggiunto una risorsa',
    es: 'ha añadido un recurso',
    de: 'hat eine Ressource hinzugefügt',
    pt: 'adicionou um recurso',
  },
  newResource: {
    en: 'added a resource',
    fr: 'a ajouté une ressource',
    it: 'ha aggiunto una risorsa',
    es: 'ha añadido un recurso',
    de: 'hat eine Ressource hinzugefügt',
    pt: 'adicionou um recurso',
  },
  editResource: {
    en: 'changed a resource',
    fr: 'a modifié une ressource',
    it: 'ha modificato una risorsa',
    es: 'ha modificado un recurso',
    de: 'hat eine Ressource geändert',
    pt: 'alterou um recurso',
  },
  deletedResource: {
    en: 'removed a resource',
    fr: 'a supprimé une ressource',
    it: 'ha eliminato una risorsa',
    es: 'ha eliminado un recurso',
    de: 'hat eine Ressource entfernt',
    pt: 'removeu um recurso',
  },

  invitedOccupant: {
    en: 'invited an occupant',
    fr: 'a invité un occupant',
    it: 'ha invitato un occupante',
    es: 'ha invitado a un ocupante',
    de: 'hat jemanden in das Gebäude eingeladen',
    pt: 'convidou um ocupante',
  },
  acceptedOccupant: {
    en: 'accepted an occupant',
    fr: 'a accepté un occupant',
    it: 'ha accettato un occupante',
    es: 'ha aceptado a un ocupante',
    de: 'hat jemanden im Gebäude aufgenommen',
    pt: 'aceitou um ocupante',
  },
  rejectedOccupant: {
    en: 'refused an occupant',
    fr: 'a refusé un occupant',
    it: 'ha rifiutato un occupante',
    es: 'ha rechazado a un ocupante',
    de: 'hat jemandes Aufnahme abgelehnt',
    pt: 'recusou um ocupante',
  },
  deletedOccupant: {
    en: 'removed an occupant',
    fr: 'a supprimé un occupant',
    it: 'ha rimosso un occupante',
    es: 'ha eliminado a un ocupante',
    de: 'hat jemanden aus dem Gebäude entfernt',
    pt: 'removeu um ocupante',
  },
  invitedManager: {
    en: 'invited a manager',
    fr: 'a invité un gestionnaire',
    it: 'ha invitato un gestore',
    es: 'ha invitado a un gestor',
    de: 'hat jemanden in die Verwaltung eingeladen',
    pt: 'convidou um gestor',
  },
  deletedManager: {
    en: 'removed a manager',
    fr: 'a supprimé un gestionnaire',
    it: 'ha rimosso un gestore',
    es: 'ha eliminado a un gestor',
    de: 'hat jemanden aus der Verwaltung entfernt',
    pt: 'removeu um gestor',
  },

  addedContact: {
    en: 'now answers for',
    fr: 'répond désormais de',
    it: 'ora risponde di',
    es: 'responde ahora de',
    de: 'ist jetzt zuständig für',
    pt: 'responde agora por',
  },
  removedContact: {
    en: 'no longer answers for',
    fr: 'ne répond plus de',
    it: 'non risponde più di',
    es: 'ya no responde de',
    de: 'ist nicht mehr zuständig für',
    pt: 'já não responde por',
  },
  addedEmergencyContact: {
    en: 'is a new emergency contact',
    fr: "est un nouveau contact d'urgence",
    it: 'è un nuovo contatto di emergenza',
    es: 'es un nuevo contacto de emergencia',
    de: 'ist ein neuer Notfallkontakt',
    pt: 'é um novo contato de emergência',
  },
  removedEmergencyContact: {
    en: 'is no longer an emergency contact',
    fr: "n'est plus un contact d'urgence",
    it: 'non è più un contatto di emergenza',
    es: 'ya no es un contacto de emergencia',
    de: 'ist kein Notfallkontakt mehr',
    pt: 'já não é um contato de emergência',
  },
  addedUsefulContact: {
    en: 'is a new useful contact',
    fr: 'est un nouveau contact utile',
    it: 'è un nuovo contatto utile',
    es: 'es un nuevo contacto útil',
    de: 'ist ein neuer nützlicher Kontakt',
    pt: 'é um novo contato útil',
  },
  removedUsefulContact: {
    en: 'is no longer a useful contact',
    fr: "n'est plus un contact utile",
    it: 'non è più un contatto utile',
    es: 'ya no es un contacto útil',
    de: 'ist kein nützlicher Kontakt mehr',
    pt: 'já não é um contato útil',
  },

  newMarketPlaceService: {
    en: 'added a service',
    fr: 'a ajouté un service',
    it: 'ha aggiunto un servizio',
    es: 'ha añadido un servicio',
    de: 'hat einen Service hinzugefügt',
    pt: 'adicionou um serviço',
  },
  MarketPlaceServiceEdited: {
    en: 'changed a service',
    fr: 'a modifié un service',
    it: 'ha modificato un servizio',
    es: 'ha modificado un servicio',
    de: 'hat einen Service geändert',
    pt: 'alterou um serviço',
  },
  newMarketPlaceOrder: {
    en: 'ordered a service',
    fr: 'a commandé un service',
    it: 'ha ordinato un servizio',
    es: 'ha pedido un servicio',
    de: 'hat einen Service bestellt',
    pt: 'encomendou um serviço',
  },
  newUsefulDocument: {
    en: 'added a document',
    fr: 'a ajouté un document',
    it: 'ha aggiunto un documento',
    es: 'ha añadido un documento',
    de: 'hat ein Dokument hinzugefügt',
    pt: 'adicionou um documento',
  },
};

/** What an entry leads to when it is pressed. */
type HistoryModule =
  | 'ads'
  | 'emergencyContact'
  | 'event'
  | 'forum'
  | 'incident'
  | 'info'
  | 'managerList'
  | 'marketplace'
  | 'messenger'
  | 'reservation'
  | 'trombi'
  | 'usefulContact'
  | 'usefulDocs';

/** What happened in a building, as its managers read it in their overview. */
export interface HistoryEntry extends Row {
  /**
   * Who did it, the person whose name comes before the phrase. addHistory takes the asker. This
   * needn't be the person the entry is about: when an occupant is accepted, it is the manager, and
   * the occupant is in modulePostId and detail.
   */
  userId: string;
  /**
   * One building for each entry. Something published in several buildings needs an entry for each
   * of them, which is how the starting history tells news and events.
   */
  condoId: string;
  /**
   * Goes together with modulePostId: the module says which part of the app to open and the id says
   * what to show there. The compiler checks module and action separately, not whether they fit
   * each other, so the caller has to pair them, such as 'info' with newInformation or 'trombi'
   * with acceptedOccupant.
   */
  module: HistoryModule;
  /** The post, the booking, the person ... that it is about. */
  modulePostId: string;
  /**
   * A key of historyActions, so an action without phrases doesn't compile, and a key can't be
   * renamed without changing those who write it. Some phrases stand alone, like "published news";
   * those of addedContact and removedContact end open, as in "now answers for", and need the
   * detail to finish the sentence.
   */
  action: keyof typeof historyActions;
  /** Such as the title of the post. */
  detail: string;
  /** The title by language, in place of the detail. */
  translatedTitle?: Record<string, string>;
  /**
   * A Date, not a text. addHistory sets the moment of the call, while the starting history gives
   * the time of what it tells, so that old news doesn't look like today's.
   */
  date: Date;
}
/**
 * Given no starting rows here. Each call of addHistory puts a row under a new id, so telling the
 * same thing twice gives two entries; a caller has to call it once for each thing that happened.
 */
export const history = table<HistoryEntry>();

/**
 * What a caller has to supply. The id, the author and the date are left out because addHistory
 * sets them itself, and it does so after spreading the event, so values of those names that slip
 * in with a larger object are overwritten. Inside this module the name hides the global Event
 * type.
 */
type Event = Pick<HistoryEntry, 'condoId' | 'module' | 'modulePostId' | 'action' | 'translatedTitle'> & {
  /**
   * Optional here but a plain string in the entry: left out, it is stored as ''. Callers can pass
   * a whole text, since addHistory shortens it. A translatedTitle is stored at full length,
   * because only the detail goes through shorten.
   */
  detail?: string;
};

/**
 * Counted as JavaScript counts the length of a string, so many emoji count as two. A text of
 * exactly 120 stays as it is. One of 121 loses its end: the first 120 are kept, spaces at the cut
 * are dropped and "…" is added, which makes 121 at most. If the 120th is a space, 119 and the "…"
 * remain. The trimming keeps the "…" from standing apart from the last word, and it touches only
 * texts that are cut.
 */
const longest = 120;

/** As much of a text as an entry shows. */
export const shorten = (text: string) => (text.length > longest ? `${text.slice(0, longest).trimEnd()}…` : text);

/** Writes into the history of a building what somebody does there. */
export const addHistory = ({ building, user }: Asker, { detail = '', ...event }: Event) =>
  building.put(history, {
    ...event,
    _id: newId(),
    userId: user._id,
    detail: shorten(detail),
    date: new Date(),
  });
