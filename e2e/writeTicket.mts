import { idOf } from '../building-server/building/ids.mts';
import { categoryId } from '../building-server/building/requests/requestSettings.mts';
import type { Building } from './harness.mts';

interface Ticket {
  title: string;
  category?: string;
  condoId?: string;
}

/** Somebody without a page asks the request center for something. Answers the ticket's id. */
export const writeTicket = async (
  building: Building,
  email: string,
  { title, category = 'Lighting', condoId = idOf('Brightlane House') }: Ticket,
) => {
  const { ask } = await building.actAs(email);
  const { createRequestTicket } = await ask<{ createRequestTicket: { _id: string } }>(
    'mutation ($new: RequestCenterTicketInput!) { createRequestTicket(ticketData: $new) { _id } }',
    { new: { condoId, categoryId: categoryId(category, condoId), title } },
  );
  return createRequestTicket._id;
};
