import { Alerts } from '~/components/alerts';
import { StatsService } from '~/core/reports';
import { dismissModal, pushScreen, showModal } from '~/navigation/operations';
import { type AttachmentReference, type PickedFile, storeFiles } from '~/server/attachments';
import { addIncidentToMessageList, sendGestionnaire } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import type { CreatedRequest } from '.';
import type { IncidentPlace } from './incident';
import { sendReport } from './incidentService';
import type { ShareData } from './shareData';

/** What the form gives: an incident, or a request that is none. */
export interface IncidentComposeResult {
  condoId: string;
  isIncident: boolean;
  typeId: string;
  priorityId: string;
  message: string;
  files?: PickedFile[];
  /** Only of a request. */
  declarationDetailId?: string;
  detailId?: string;
  areaId?: string;
  title?: string;
  location?: string;
  place?: string;
  room?: IncidentPlace | null;
  floor?: IncidentPlace | null;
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

const askForReminder = (condoId: string, priorityId: string) =>
  new Promise<boolean>((resolve) => {
    const { value, type } = getReminderValue(condoId, priorityId);
    Alerts.custom(
      t('AUTOMATIC_REMINDER_TITLE'),
      t('AUTOMATIC_REMINDER_TEXT_1', { value: value || '-', type: t(type === 'day' ? 'DAYS' : 'HOURS') }),
      t('AUTOMATIC_REMINDER_RESPONSE_NO'),
      () => resolve(false),
      t('AUTOMATIC_REMINDER_RESPONSE_YES'),
      () => resolve(true),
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

const create = async (composed: IncidentComposeResult): Promise<CreatedRequest> => {
  const { condoId, isIncident, message, typeId: type, priorityId: priority, declarationDetailId: details } = composed;
  const isManager = Meteor.user?.role === 'manager';
  const reminder: boolean | -1 = isManager ? -1 : await askForReminder(condoId, priority);
  if (!isIncident) {
    const files = await storeFiles('messenger', composed.files ?? [], { msgId: null, condoId });
    const letter = { target: 'manager', condoId, message, files, type, details, priority, sujet: details, reminder };
    return { condoId, messageId: await sendGestionnaire(letter) };
  }
  const files = await storeFiles('incident', composed.files ?? []);
  const record = { ...describeIncident(composed, files, isManager), reminder };
  const incidentId = await sendReport(condoId, record, files);
  recordStatistics(incidentId, composed, isManager);
  return {
    condoId,
    incidentId,
    messageId: isManager ? undefined : await startConversation(incidentId, composed, files),
  };
};

/**
 * Opens the form for an incident or another request to the managers, and creates what it gives. Answers false when the
 * user leaves the form without sending. The form waits for `close`, and stands over what is pushed until then.
 */
export const createIncident = (condoId: string | null, isPushed = false) =>
  new Promise<(CreatedRequest & { close: () => Promise<unknown> }) | false>((resolve) => {
    let isFormOpen = true;
    let sending: Promise<CreatedRequest> | undefined;
    const onDone: OnComposed = async (composed) => {
      if (!composed) {
        isFormOpen = false;
        if (!sending) resolve(false);
        return;
      }
      sending = create(composed);
      try {
        const created = await sending;
        await new Promise<void>((release) => {
          const close = async () => {
            release();
            // Pushed, it lies under what the opener has pushed since.
            if (isFormOpen && !isPushed) await dismissModal();
          };
          resolve({ ...created, close });
        });
      } catch (error) {
        console.warn('ERROR::Incident::create', error);
        sending = undefined;
        if (!isFormOpen) {
          Alerts.standard(t('MSG_POST_ERROR_TITLE'), t('MSG_POST_ERROR_TEXT'));
          resolve(false);
        }
        throw error;
      }
    };
    const request = { screen: 'incidents.compose', passProps: { condoId, onDone } } as const;
    void (isPushed ? pushScreen({ ...request, forModal: 'modal.addPeople' }) : showModal(request));
  });

/** Lets the user report an incident or write to the managers, and shows what came of it. */
export const createAndOpenIncident = async (condoId: string) => {
  const created = await createIncident(condoId);
  if (!created) return;
  const { incidentId, messageId } = created;
  if (incidentId) await pushScreen({ screen: 'incidents.detail', passProps: { incidentId } });
  else if (messageId) {
    await pushScreen({ screen: 'messenger.conversation', passProps: { messageId, condoId: created.condoId } });
  }
  await created.close();
};
