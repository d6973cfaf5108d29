import type { FileEntry } from '~/components/AttachmentFileUpload';
import { Alerts } from '~/components/alerts';
import { checkUserHasRight } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import { toWord } from '~/core/texts';
import { pushScreen, showModal } from '~/navigation/operations';
import { type AttachmentReference, storeFiles } from '~/server/attachments';
import { tellUnsent } from '~/server/errorText';
import { addIncidentToMessageList, findBegunConversations, sendGestionnaire } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { createSender } from '~/server/sendOnce';
import { t } from '~/translations';
import type { CreatedRequest } from '..';
import type { IncidentPlace } from '../incident';
import { findReports, sendReport } from '../incidentService';
import type { ShareData } from '../telling/shareData';

/** What the form gives: an incident, or a request that is none. */
export interface IncidentComposeResult {
  condoId: string;
  isIncident: boolean;
  typeId: string;
  priorityId: string;
  message: string;
  files?: FileEntry[];
  /** Only of a request. */
  declarationDetailId?: string;
  detailId?: string;
  areaId?: string;
  title?: string;
  location?: string;
  place?: string;
  room?: Partial<IncidentPlace>;
  floor?: Partial<IncidentPlace>;
  /** With its code, or nothing. */
  phone?: string;
  forGmao?: boolean;
  interventionConsent?: boolean | null;
  /** Only managers choose who is told, and who is in charge. */
  share?: ShareData;
  assignees?: string[];
}

/** What the form reports to: false when it closes. A rejection leaves it open, with an error. */
export type OnComposed = (composed: IncidentComposeResult | false) => Promise<void>;

/** After how long the managers of a building are reminded of something with this priority. */
export const getReminderValue = (condoId: string, priorityId: string) => {
  const { contactReminder } = Meteor.collection('condoContact').findOne({ condoId }) ?? {};
  const reminder = contactReminder?.find((one) => one.priorityId === priorityId);
  if (!reminder) return { value: 0, type: '' } as const;
  const { timeValue: hours = 0 } = reminder;
  return hours > 0 && hours % 24 === 0
    ? ({ value: hours / 24, type: 'day' } as const)
    : ({ value: hours, type: 'hour' } as const);
};

/** As in "2 days"; without a setting nobody knows how many hours. */
const describeDelay = ({ value, type }: ReturnType<typeof getReminderValue>) => {
  const [one, many] = type === 'day' ? (['DAY', 'DAYS'] as const) : (['HOUR', 'HOURS'] as const);
  return { value: value || '-', type: value === 1 ? toWord(t(one)) : t(many) };
};

const askForReminder = (condoId: string, priorityId: string) =>
  new Promise<boolean>((resolve) => {
    Alerts.custom(
      t('AUTOMATIC_REMINDER_TITLE'),
      t('AUTOMATIC_REMINDER_TEXT_1', describeDelay(getReminderValue(condoId, priorityId))),
      t('AUTOMATIC_REMINDER_RESPONSE_NO'),
      () => resolve(false),
      t('AUTOMATIC_REMINDER_RESPONSE_YES'),
      () => resolve(true),
      false,
      () => resolve(false), // another alert was open
    );
  });

const describeIncident = (composed: IncidentComposeResult, files: AttachmentReference[], isManager: boolean) => {
  const { share, message, room, floor } = composed;
  return {
    declarer: { phone: composed.phone || '' },
    forGmao: composed.forGmao ?? false,
    info: {
      incidentTypeId: composed.typeId,
      type: composed.detailId,
      priority: composed.priorityId,
      zone: composed.areaId,
      title: composed.title,
      comment: message,
      location: composed.location,
      locationID: room?.externalId || floor?.externalId || '',
      place: composed.place || 'other',
      room: room ?? null,
      floor: floor ?? null,
      interventionConsent: composed.interventionConsent ?? null,
    },
    share: isManager ? { ...share, declarer: { state: true, comment: message, files } } : share,
    assignees: composed.assignees ?? [],
  };
};

const recordStatistics = (
  incidentId: string,
  { condoId, detailId, title }: IncidentComposeResult,
  isManager: boolean,
) => {
  const record = { condoId, tags: { targetId: incidentId, objectId: detailId, objectLabel: title } };
  StatsService.addRecord('incident.new', record);
  if (isManager) StatsService.addRecord('incident.validation', record);
};

/** An occupant's incident has a conversation with the managers; without it there is still the incident. */
const startConversation = async (incidentId: string, composed: IncidentComposeResult, files: AttachmentReference[]) => {
  const { condoId, message, detailId: details, typeId: type, priorityId: priority, title: sujet } = composed;
  const destinataires = [Meteor.userId];
  const letter = {
    target: 'manager',
    destinataires,
    condoId,
    message,
    files,
    incidentId,
    details,
    type,
    priority,
    sujet,
  };
  try {
    return await addIncidentToMessageList(letter);
  } catch (error) {
    console.warn('The incident has no conversation', error);
    return undefined;
  }
};

const create = async (
  composed: IncidentComposeResult,
  sendOnce: ReturnType<typeof createSender<string>>,
): Promise<CreatedRequest> => {
  const { condoId, isIncident, message, typeId: type, priorityId: priority, declarationDetailId: details } = composed;
  const isManager = Meteor.user?.role === 'manager';
  const reminder: boolean | -1 = isManager ? -1 : await askForReminder(condoId, priority);
  if (!isIncident) {
    const files = await storeFiles('messenger', composed.files ?? [], { msgId: null, condoId });
    const letter = { target: 'manager', condoId, message, files, type, details, priority, sujet: details, reminder };
    const send = () => sendGestionnaire(letter);
    const look = () => findBegunConversations(condoId, true);
    return { condoId, messageId: await sendOnce({ choice: composed, send, look }) };
  }
  const files = await storeFiles('incident', composed.files ?? []);
  const record = { ...describeIncident(composed, files, isManager), reminder };
  const incidentId = await sendOnce({
    choice: composed,
    send: () => sendReport(condoId, record, files),
    look: () => findReports(condoId, record),
  });
  recordStatistics(incidentId, composed, isManager);
  return {
    condoId,
    incidentId,
    messageId: isManager ? undefined : await startConversation(incidentId, composed, files),
  };
};

interface Created extends CreatedRequest {
  /** Lets the form go, and waits until it has. */
  close: () => Promise<void>;
}

/** What a form reports to; `settle` hears once of what came of it, or false when nothing was sent. */
const followForm = (settle: (created: Created | false) => void): OnComposed => {
  const sendOnce = createSender<string>();
  let isSending = false;
  let isOpen = true;
  let leave = () => {};
  const hasLeft = new Promise<void>((resolve) => {
    leave = resolve;
  });
  return async (composed) => {
    if (!composed) {
      isOpen = false;
      leave();
      if (!isSending) settle(false);
      return;
    }
    isSending = true;
    try {
      const created = await create(composed, sendOnce);
      const isHidden = created.incidentId && !checkUserHasRight('incident.see', undefined, created.condoId);
      await new Promise<void>((release) => {
        const close = async () => {
          release();
          await hasLeft;
          if (isHidden) Alerts.alert(t('INCIDENTS__TITLE_REPORTED'));
        };
        // Some may report incidents, but not see them.
        settle({ ...created, ...(isHidden && { incidentId: undefined }), close });
      });
    } catch (error) {
      isSending = false;
      if (isOpen) throw error;
      console.warn('ERROR::Incident::create', error);
      tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
      settle(false);
    }
  };
};

/**
 * Opens the form for an incident or another request to the managers, and creates what it gives. Answers false when the
 * user leaves the form without sending. The form waits for `close`, and stands over what is pushed until then.
 */
export const createIncident = (condoId: string | null, isPushed = false) =>
  new Promise<Created | false>((resolve, reject) => {
    const request = { screen: 'incidents.compose', passProps: { condoId, onDone: followForm(resolve) } } as const;
    const opening = isPushed ? pushScreen({ ...request, forModal: 'modal.addPeople' }) : showModal(request);
    opening.then((isOpen) => isOpen || resolve(false), reject);
  });

const openCreated = async ({ incidentId, messageId, condoId, close }: Created) => {
  try {
    if (incidentId) await pushScreen({ screen: 'incidents.detail', passProps: { incidentId } });
    else if (messageId) await pushScreen({ screen: 'messenger.conversation', passProps: { messageId, condoId } });
  } finally {
    await close();
  }
};

/** Lets the user report an incident or write to the managers, and shows what came of it. */
export const createAndOpenIncident = async (condoId: string | null) => {
  const created = await createIncident(condoId);
  if (created) await openCreated(created);
};

/** For a form that a link or a notification has opened, so that nobody waits for it: what it creates takes its place. */
export const replaceForm = () => followForm((created) => created && void openCreated(created));
