import { getUserName } from '~/core/people';
import { withLabel } from '~/core/texts';
import { Meteor } from '~/server/meteor';
import type { CondoDocument, UserDocument } from '~/server/meteor/documents';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import type { Conversation, ConversationTarget } from './conversation';

/** A conversation with its people, as rows and titles name it. */
export interface ConversationView
  extends Partial<
    Pick<Conversation, 'name' | 'subject' | 'details' | 'incidentType' | 'lastMsgString' | 'isFromChatBot' | 'target'>
  > {
  /** Without the user. */
  participants: (UserDocument | undefined)[];
  managerInCharge?: (UserDocument | undefined)[];
  lastMessageUser?: UserDocument;
  /** The one that a row stands for. */
  user?: UserDocument;
  isIncident?: boolean;
  /** Opened from the managers' private tab, or as a manager's message to chosen people. */
  isPrivate?: boolean;
  condo?: Pick<CondoDocument, 'name'> | null;
  /** The building's greeting, which is no real conversation. */
  isWelcome?: boolean;
  lastMsgDate?: Date;
}

/** By id, as far as the device knows them. */
export type People = Partial<Record<string, UserDocument>>;

/** What the naming functions read, from the document and the people by id; who isn't known is left out. */
export const getConversationView = (conversation: Conversation, people: People): ConversationView => {
  const { name, subject, details, incidentType, incidentId, lastMsgString, isFromChatBot, target } = conversation;
  const { participants = [], managerInCharge = [], lastMsgUserId = '', targetUser = '', updatedAt } = conversation;
  return {
    name,
    subject,
    details,
    incidentType,
    lastMsgString,
    isFromChatBot,
    target,
    participants: participants.flatMap((id) => (id === Meteor.userId ? [] : (people[id] ?? []))),
    managerInCharge: managerInCharge.map((id) => people[id]),
    lastMessageUser: people[lastMsgUserId],
    user: people[targetUser],
    isIncident: typeof incidentId === 'string',
    lastMsgDate: updatedAt,
  };
};

/** Which of the two rights to write counts. */
export const getTarget = (target?: ConversationTarget) => (target === 'manager' ? 'manager' : 'occupant');

const joinNames = (people: ConversationView['participants']) => people.map((person) => getUserName(person)).join(', ');

interface ConversationName {
  name: string;
  /** Whom or what the avatar shows; a text gives its initials. */
  avatarTarget?: UserDocument | string;
}

const getNameForManager = ({ participants }: ConversationView): ConversationName =>
  participants.length === 1
    ? { name: getUserName(participants[0]), avatarTarget: participants[0] }
    : { name: joinNames(participants) };

const getManagementName = ({ managerInCharge, isIncident, participants }: ConversationView): ConversationName => {
  if (managerInCharge?.length) return { name: getUserName(managerInCharge[0]), avatarTarget: managerInCharge[0] };
  if (!isIncident && participants.length > 0) return { name: joinNames(participants) };
  return { name: t('MANAGER'), avatarTarget: t('MANAGER') };
};

const findName = (view: ConversationView): ConversationName => {
  const { name, target, user, participants } = view;
  if (name) return { name };
  if (Meteor.user.role === 'manager') return getNameForManager(view);
  if (target === 'manager') return getManagementName(view);
  if (target === 'Occupant' && user) return { name: getUserName(user) };
  if (target === 'Occupant' && participants.length > 1) return { name: joinNames(participants) };
  return { name: joinNames(participants), avatarTarget: target };
};

export const getName = (view: ConversationView): ConversationName => {
  const found = findName(view);
  return view.isWelcome && view.condo?.name ? { ...found, name: view.condo.name } : found;
};

/** What a conversation is about: the request's type and detail, or who wrote last, and what. */
export const getSubject = (view: ConversationView, text?: string) => {
  const { subject = '', incidentType, details, lastMessageUser, lastMsgString, isFromChatBot } = view;
  const detail =
    getServerStringValue('declarationDetails', subject) ?? getServerStringValue('incidentDetails', subject);
  const type = getServerStringValue('incidentTypes', incidentType);
  const join = (prefix: string, body = '') => withLabel(prefix, body);
  if (type) return join(type, detail ?? (subject === '-' ? details : text || subject));
  const author = lastMessageUser?.profile ? lastMessageUser.profile.firstname : t('DEACTIVATED_ACCOUNT');
  return join(isFromChatBot ? t('BOT') : (author ?? ''), detail ?? (lastMsgString || t('SENT_A_FILE')));
};

type Labelled = Pick<ConversationView, 'target' | 'isIncident' | 'isPrivate'>;

/** With whom a conversation is. */
export const getTargetLabel = ({ target, isIncident, isPrivate = false }: Labelled) => {
  switch (target) {
    case 'Occupant':
    case 'occupant':
      return t('OCCUPANT');
    case 'Conseil Syndical':
      return t('COUNCIL');
    case 'Gardien':
      return t('KEEPER');
    case 'Private':
      return t('PRIVATE');
    case 'manager':
      if (isIncident) return t('INCIDENT');
      return t(isPrivate && Meteor.user.role === 'occupant' ? 'OCCUPANT' : 'MANAGER_SINGULAR');
    case 'bot':
      return t('BOT');
    default:
      return '';
  }
};

export const getConversationSubtitle = (view: ConversationView, text?: string) =>
  view.incidentType ? getSubject(view, text) : getName(view).name;
