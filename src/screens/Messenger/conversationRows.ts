import { getUserName } from '~/core/people';
import { Meteor } from '~/server/meteor';
import type { Conversation } from './conversation';
import { type ConversationView, getConversationView, getName, getSubject, type People } from './conversationHelpers';

/** A conversation among one's own: by its people and what was said last, also where it is a request. */
export const getPersonalView = (conversation: Conversation, people: People, isPrivate = false): ConversationView => {
  const { participants = [], isFromChatBot } = conversation;
  const view: ConversationView = {
    ...getConversationView(conversation, people),
    incidentType: undefined,
    details: undefined,
    managerInCharge: undefined,
    isIncident: false,
    isPrivate,
  };
  // Managers also see who has left.
  if (isPrivate) view.participants = participants.filter((id) => id !== Meteor.userId).map((id) => people[id]);
  else if (isFromChatBot) view.target = 'bot';
  return view;
};

/** What managers read of a conversation with the management. */
export const describeForManagers = (conversation: Conversation, people: People) => {
  const { createdBy = '' } = conversation;
  const view = getConversationView(conversation, people);
  const others = view.participants.filter((person) => person?._id !== createdBy);
  return {
    author: getUserName(people[createdBy]),
    // A given name doesn't count here: managers look for people.
    subtitle: view.incidentType ? getSubject(view) : getName({ ...view, name: undefined }).name,
    /** Who takes part beside the author. */
    others: others.map((person) => getUserName(person)),
  };
};
