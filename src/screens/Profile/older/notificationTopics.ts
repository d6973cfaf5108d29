/*
 * Decides which kinds of mail and push notification a user can be offered in a building, and
 * whether any of them are on. getAccess ties the module and right checks to one building, and the
 * two topic builders turn that access and the role into lists. Offered topics are those a user may
 * switch, while the summaries isAnyMailOn and checkAppPnActive look at the counted ones. A topic
 * can be one without the other, so the two marks aren't interchangeable.
 */
import { checkUserHasRight, isModuleAvailable, type Right } from '~/core/buildings';

/**
 * Undefined means never stored, which isn't the same as a stored false for callers that fall back
 * to a default.
 */
export type Flags = Readonly<Record<string, boolean | undefined>>;

/** What a building offers, and what the user may do there. */
export interface Access {
  hasModule(module: string): boolean;
  /** Whether any of the user's buildings offers it. */
  hasAnywhere(module: string): boolean;
  hasRight(right: Right): boolean;
}

/**
 * Modules and rights are looked up when a function is called, not when the access is made, so a
 * kept access still gives current answers.
 */
export const getAccess = (condoId: string): Access => ({
  hasModule: (module) => isModuleAvailable(module, condoId),
  hasAnywhere: (module) => isModuleAvailable(module),
  hasRight: (right) => checkUserHasRight(right, undefined, condoId),
});

/** Something that people are notified of. */
interface Topic {
  /** The server's name for it. */
  flag: string;
  isOffered: boolean;
  /** Whether it counts for the switch over all topics. */
  isCounted: boolean;
}
interface MailTopic extends Topic {
  /** Ends the keys of its texts. */
  text: string;
}

export const getMailTopics = (isManager: boolean, { hasModule, hasRight }: Access): MailTopic[] => {
  // A mail topic counts only where it is offered, unless changes say otherwise; they are spread
  // last and win. The text defaults to the flag in capitals, so forum_forum gives FORUM_FORUM.
  const topic = (module: string, right: Right, flag: string, changes?: Partial<MailTopic>): MailTopic => {
    const isOffered = hasModule(module) && hasRight(right);
    return { flag, text: flag.toUpperCase(), isOffered, isCounted: isOffered, ...changes };
  };
  // Some flags depend on the role, such as incident and incidents, so flags have to be read with
  // the topics of the same role. Reservations count by their module even if the user lacks the
  // right to see them.
  return [
    topic('requestCenter', 'requestCenter.see', 'requestCenter', { text: 'REQUEST_CENTER', isCounted: false }),
    topic('incidents', 'incident.see', isManager ? 'incidents' : 'incident'),
    topic('reservations', 'reservation.see', isManager ? 'reservations' : 'reservation', {
      isCounted: hasModule('reservations'),
    }),
    topic('marketPlace', 'marketPlace.see', 'notif_emails_marketPlace'),
    topic('informations', 'actuality.see', isManager ? 'actualites' : 'actualite'),
    topic('forum', 'forum.seeSubject', 'forum_forum'),
    topic('classifieds', 'ads.see', 'classifieds'),
    ...(isManager
      ? [topic('messengerGestionnaire', 'messenger.seeAllMsgEnterprise', 'messenger')]
      : [
          topic('messengerResident', 'messenger.writeToResident', 'msg_resident'),
          topic('messengerGestionnaire', 'messenger.writeToManager', 'msg_gestion'),
        ]),
    topic('kesu', 'kesu.see', 'newFeed'),
  ];
};

interface PushTopic extends Topic {
  title: string;
  description: string;
}

export const getPushTopics = (isManager: boolean, { hasModule, hasAnywhere, hasRight }: Access): PushTopic[] => {
  // Here the module alone makes a topic count, and the right only decides whether it is offered.
  // The flag forum gives the title RECEIVE_NOTIF_FORUM and the description
  // RECEIVE_NOTIF_FORUM_DETAILS_PN. Changing the title alone leaves the description built from the
  // default one.
  const topic = (module: string, right: Right, flag: string, changes?: Partial<PushTopic>): PushTopic => {
    const title = `RECEIVE_NOTIF_${flag.toUpperCase()}`;
    const isCounted = hasModule(module);
    return {
      flag,
      title,
      description: `${title}_DETAILS_PN`,
      isCounted,
      isOffered: isCounted && hasRight(right),
      ...changes,
    };
  };
  // For MESSENGER a manager gets RECEIVE_NOTIF_MESSENGER_MANAGER_DETAILS_PN and anybody else
  // RECEIVE_NOTIF_MESSENGER_DETAILS_PN.
  const ofManager = (name: string) => `RECEIVE_NOTIF_${name}${isManager ? '_MANAGER' : ''}_DETAILS_PN`;
  // The messenger module isn't enough by itself; there also has to be a module for somebody to
  // write to.
  const hasResidents = hasModule('messenger') && hasModule('messengerResident');
  const hasManagers = hasModule('messenger') && hasModule('messengerGestionnaire');
  const managerRight = isManager ? 'messenger.seeAllMsgEnterprise' : 'messenger.writeToManager';
  // Attendance is offered if any building of the user has it but counts only if this one does, so
  // its switch can be shown without adding to the total.
  return [
    topic('requestCenter', 'requestCenter.see', 'requestCenter'),
    topic('incidents', 'incident.see', 'incident', {
      title: 'RECEIVE_NOTIF_INCIDENTS',
      description: 'RECEIVE_NOTIF_INCIDENTS_DETAILS_PN',
    }),
    topic('reservations', 'reservation.see', 'reservation', {
      title: 'RECEIVE_NOTIF_RESERVATIONS',
      description: `RECEIVE_NOTIF_RESERVATION${isManager ? 'S' : ''}_DETAILS_PN`,
    }),
    topic('marketPlace', 'marketPlace.see', 'marketPlace', { description: ofManager('MARKETPLACE') }),
    topic('informations', 'actuality.see', 'actuality'),
    topic('forum', 'forum.seeSubject', 'forum'),
    topic('classifieds', 'ads.see', 'ads'),
    topic('usefulDocs', 'usefulDocs.see', 'usefulDocs'),
    topic('messenger', managerRight, 'messenger', {
      description: ofManager('MESSENGER'),
      isCounted: hasResidents || hasManagers,
      isOffered: (hasResidents && hasRight('messenger.writeToResident')) || (hasManagers && hasRight(managerRight)),
    }),
    topic('vecosApi', 'vecosApi.see', 'vecosApi'),
    topic('attendance', 'attendance.see', 'attendance', {
      isOffered: hasAnywhere('attendance') && hasRight('attendance.see'),
    }),
    topic('kesu', 'kesu.see', 'newFeed'),
  ];
};

/** Whether any mail is sent. Whoever has never set it gets them all. */
export const isAnyMailOn = (flags: Flags | undefined, topics: readonly Topic[]) =>
  !flags || topics.some(({ flag, isCounted }) => isCounted && flags[flag] === true);

interface PushDocument {
  notification?: Readonly<Record<string, Flags | undefined>>;
}

/** How many kinds of push notifications are on in a building. Where nothing was ever set, all are. */
export const checkAppPnActive = (
  document: PushDocument | undefined,
  { id }: { id?: string | null },
  access = getAccess(id ?? ''),
) => {
  // The role passed here makes no difference to the count: it changes texts and rights, but
  // neither the flags nor what is counted.
  const counted = getPushTopics(false, access).filter(({ isCounted }) => isCounted);
  const total = counted.length;
  // No record at all reports everything as off, unlike a record that merely lacks this building.
  if (!document) return { pushNotification: false, active: 0, total };
  const flags = document.notification?.[id ?? ''];
  if (!flags) return { pushNotification: true, active: total, total };
  // Once the building has flags, a missing one isn't active. With forum and ads counted, a record
  // of only forum: true gives 1 of 2.
  const active = counted.filter(({ flag }) => flags[flag] === true).length;
  return { pushNotification: active > 0, active, total };
};
