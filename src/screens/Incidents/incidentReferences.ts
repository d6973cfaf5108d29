import { Meteor } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import type { IncidentStatus } from './incident';

/**
 * What each building chooses itself. A label stands in the server's table of the same kind
 * (`getServerStringValue`), where the record holds the default one.
 */
interface Reference extends CollectionDocument {
  condoId?: string;
  /** How the building's maintenance system calls it. */
  'external-id'?: string;
  integrationId?: string;
  value?: string;
}

export interface IncidentType extends Reference {
  /** "incident" for something broken; anything else is a request. */
  defaultType?: string;
}

/** What can be broken in a building. */
export interface IncidentDetail extends Reference {
  defaultDetail?: string;
  /** The address of its sign. */
  picto?: string;
  [label: `value-${string}`]: string | undefined;
}

export interface IncidentPriority extends Reference {
  defaultPriority?: string;
  /** Can't be chosen. */
  isNewEmpty?: boolean;
}

export interface IncidentArea extends Reference {
  defaultArea?: string;
}

export interface DeclarationDetail extends CollectionDocument {
  key?: string;
}

export interface CondoContact extends CollectionDocument {
  condoId: string;
  /** After how many hours the managers are reminded, by priority. */
  contactReminder?: { priorityId: string; timeValue?: number }[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    incidentType: IncidentType;
    incidentDetails: IncidentDetail;
    incidentPriority: IncidentPriority;
    incidentArea: IncidentArea;
    declarationDetails: DeclarationDetail;
    condoContact: CondoContact;
  }
}

// What this device knows of them at the moment

export const getIncidentTypes = (condoId = 'default') => Meteor.collection('incidentType').find({ condoId }).fetch();

export const getIncidentTypeById = (_id: string) => Meteor.collection('incidentType').findOne({ _id });

export const getIncidentDetails = (condoId = 'default') =>
  Meteor.collection('incidentDetails').find({ condoId }).fetch();

/** Those that can be chosen: the building's, or else the default ones; without a building those of all. */
export const getIncidentPriority = (condoId?: string | null) => {
  const priorities = Meteor.collection('incidentPriority')
    .find()
    .fetch()
    .filter(({ isNewEmpty }) => !isNewEmpty);
  if (condoId == null) return priorities;
  if (condoId === '' || condoId === 'all') return [];
  const own = priorities.filter((priority) => priority.condoId === condoId);
  return own.length > 0 ? own : priorities.filter((priority) => priority.condoId === 'default');
};

/** Its label may be in any language, its default one isn't. */
export const isUrgentPriority = (priorityId = '', label = '') => {
  const { defaultPriority = '' } = Meteor.collection('incidentPriority').findOne({ _id: priorityId }) ?? {};
  return [label, defaultPriority].some((name) => name.toLowerCase() === 'urgent');
};

export const getDeclarationById = (_id: string) => Meteor.collection('declarationDetails').findOne({ _id });

export const getDeclarationByKey = (key: string) => Meteor.collection('declarationDetails').findOne({ key });

export const getIncidentsByStatus = (status: IncidentStatus, condoIds?: string[]) =>
  Meteor.collection('incidents')
    .find()
    .fetch()
    .filter(
      ({ state, condoId }) =>
        state?.status === status && (!condoIds || (condoId !== undefined && condoIds.includes(condoId))),
    );
