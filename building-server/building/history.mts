import { type Row, table } from './building.mts';
import { newId } from './ids.mts';
import type { Asker } from './rights.mts';

/** What can have happened, in the words that follow its author's name. */
export const historyActions = {
  newInformation: { en: 'published news', fr: 'a publié une actualité' },
  newEvent: { en: 'announced an event', fr: 'a annoncé un évènement' },
  newAd: { en: 'published an ad', fr: 'a publié une annonce' },
  newForumPost: { en: 'wrote in the forum', fr: 'a écrit sur le forum' },
  newForumPoll: { en: 'asked a question in the forum', fr: 'a posé une question sur le forum' },
  newMessage: { en: 'wrote to the management', fr: 'a écrit à la gestion' },

  newIncident: { en: 'reported an incident', fr: 'a déclaré un incident' },
  validatedIncident: { en: 'validated an incident', fr: 'a validé un incident' },
  rejectedIncident: { en: 'refused an incident', fr: 'a refusé un incident' },
  solvedIncident: { en: 'solved an incident', fr: 'a résolu un incident' },
  reopenedIncident: { en: 'reopened an incident', fr: 'a rouvert un incident' },

  newResa: { en: 'made a booking', fr: 'a fait une réservation' },
  newReservation: { en: 'asked for a booking', fr: 'a demandé une réservation' },
  acceptedResa: { en: 'accepted a booking', fr: 'a accepté une réservation' },
  rejectedResa: { en: 'refused a booking', fr: 'a refusé une réservation' },
  addResource: { en: 'added a resource', fr: 'a ajouté une ressource' },
  newResource: { en: 'added a resource', fr: 'a ajouté une ressource' },
  editResource: { en: 'changed a resource', fr: 'a modifié une ressource' },
  deletedResource: { en: 'removed a resource', fr: 'a supprimé une ressource' },

  invitedOccupant: { en: 'invited an occupant', fr: 'a invité un occupant' },
  acceptedOccupant: { en: 'accepted an occupant', fr: 'a accepté un occupant' },
  rejectedOccupant: { en: 'refused an occupant', fr: 'a refusé un occupant' },
  deletedOccupant: { en: 'removed an occupant', fr: 'a supprimé un occupant' },
  invitedManager: { en: 'invited a manager', fr: 'a invité un gestionnaire' },
  deletedManager: { en: 'removed a manager', fr: 'a supprimé un gestionnaire' },

  addedContact: { en: 'now answers for', fr: 'répond désormais de' },
  removedContact: { en: 'no longer answers for', fr: 'ne répond plus de' },
  addedEmergencyContact: { en: 'is a new emergency contact', fr: "est un nouveau contact d'urgence" },
  removedEmergencyContact: { en: 'is no longer an emergency contact', fr: "n'est plus un contact d'urgence" },
  addedUsefulContact: { en: 'is a new useful contact', fr: 'est un nouveau contact utile' },
  removedUsefulContact: { en: 'is no longer a useful contact', fr: "n'est plus un contact utile" },

  newMarketPlaceService: { en: 'added a service', fr: 'a ajouté un service' },
  MarketPlaceServiceEdited: { en: 'changed a service', fr: 'a modifié un service' },
  newMarketPlaceOrder: { en: 'ordered a service', fr: 'a commandé un service' },
  newUsefulDocument: { en: 'added a document', fr: 'a ajouté un document' },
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
  userId: string;
  condoId: string;
  module: HistoryModule;
  /** The post, the booking, the person ... that it is about. */
  modulePostId: string;
  action: keyof typeof historyActions;
  /** Such as the title of the post. */
  detail: string;
  /** The title by language, in place of the detail. */
  translatedTitle?: Record<string, string>;
  date: Date;
}
export const history = table<HistoryEntry>();

type Event = Pick<HistoryEntry, 'condoId' | 'module' | 'modulePostId' | 'action' | 'translatedTitle'> & {
  detail?: string;
};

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
