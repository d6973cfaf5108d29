import { useState } from 'react';
import { showToast } from '~/components/alerts';
import type { UpdateRequestTicketMutationVariables } from '~/graphql';
import { blameChange, getErrorText } from '~/server/errorText';
import { isRefusal } from '~/server/failures';
import { t } from '~/translations';
import { requestCenterService } from './requestCenterService';
import type { TicketFields } from './ticketForm';
import type { RequestCenterTicket } from './ticketRules';
import { refresh } from './useConversation';

interface TicketChanges extends TicketFields {
  statusValue?: number;
  assigneesIds?: string[];
  watchersIds?: string[];
}
type SavedFields = Omit<UpdateRequestTicketMutationVariables['ticketData'], '_id'>;

const withoutSent = (changes: TicketChanges, sent: TicketChanges): TicketChanges =>
  Object.fromEntries(
    Object.entries(changes).filter(
      ([field, value]) => !(field in sent) || sent[field as keyof TicketChanges] !== value,
    ),
  );

/**
 * Saves each change of a ticket by itself. A field shows what was chosen until the server has answered, and from then on
 * what the ticket has.
 */
export const useTicketChanges = ({ _id, status, condoId: ticketCondoId }: RequestCenterTicket) => {
  const condoId = ticketCondoId ?? '';
  const [changes, setChanges] = useState<TicketChanges>({});
  const updateForm = (change: TicketChanges) => setChanges((former) => ({ ...former, ...change }));

  const save = async (change: TicketChanges, send: () => Promise<unknown>) => {
    updateForm(change);
    try {
      await send();
      void refresh();
    } catch (error) {
      const renewed = requestCenterService.renewTicket(condoId, _id); // others may have changed it
      const now = isRefusal(error) ? await renewed : undefined;
      const hasMoved = change.statusValue !== undefined && now && now.status?.value !== status?.value;
      showToast({ type: 'error', text: getErrorText(blameChange(error, hasMoved), t('FAILED_CHANGES')) });
    }
    setChanges((former) => withoutSent(former, change));
  };
  return {
    changes,
    updateForm,
    updateField: (fields: SavedFields) =>
      save(fields as TicketChanges, () => requestCenterService.updateRequestTicket(condoId, { _id, ...fields })),
    updateStatus: (statusValue: number) =>
      save({ statusValue }, () => requestCenterService.updateRequestTicketStatus(condoId, _id, statusValue)),
    updateAssignees: (assigneesIds: string[]) =>
      save({ assigneesIds }, () => requestCenterService.updateTicketAssignees(condoId, _id, assigneesIds)),
  };
};
